// Notices and rules of the school, and the engineers' likes.
import type { Notice, SchoolCard } from "@/apis/catalogue";
import type { NumberLike } from "@/apis/types";
import type { Engineer } from "./engineers";
import { appPicture } from "./pictures";
import { ARTICLES, RULES, type Article } from "./schoolTexts";
import { slice } from "./slice";
import { minutesAfter, timeText } from "./times";
import type { World } from "./world";

export const noticeBoard = slice((_: World) => ({ notices: ARTICLES, rules: RULES }));

const named = (articles: Article[], id: NumberLike) =>
  articles.find((article) => String(article.id) === String(id));
export const noticeNamed = (world: World, id: NumberLike) => named(noticeBoard(world).notices, id);
export const ruleNamed = (world: World, id: NumberLike) =>
  named(
    Object.values(noticeBoard(world).rules).flatMap(({ rules }) => rules),
    id,
  );

/** Ids of the notices that the engineer likes. */
const likedBy = slice((_: Engineer) => new Set<number>());

/** Sets or removes the engineer's like. Repeating a call changes nothing. */
export function setLike(engineer: Engineer, article: Article | undefined, likes: boolean) {
  const liked = likedBy(engineer);
  if (!article || liked.has(article.id) === likes) return;
  if (likes) liked.add(article.id);
  else liked.delete(article.id);
  article.likes += likes ? 1 : -1;
}

const publishedAt = ({ daysAgo }: Article) => timeText(minutesAfter(new Date(), -daysAgo * 24 * 60));

export const cardOf = (article: Article, origin: string): SchoolCard => ({
  id: article.id,
  title: article.title,
  cover: appPicture(article.cover, origin),
  introduction: article.introduction,
  tags: article.tags,
  createTime: publishedAt(article),
  readCount: article.reads,
  likeCount: article.likes,
});

export const fullText = (article: Article, origin: string, engineer?: Engineer): Notice => ({
  title: article.title,
  content: article.content.replaceAll('src="', `src="${appPicture("", origin)}`),
  normalShow: true,
  createTime: publishedAt(article),
  likeCount: article.likes,
  hasLiked: Boolean(engineer && likedBy(engineer).has(article.id)),
});
