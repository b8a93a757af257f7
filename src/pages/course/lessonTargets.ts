import type { Lesson, LessonCategory } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import { webPageRequest, type NavRequest } from "@/common/utils";
import { $mServices } from "@/config/services.config";

/** What a tap on a lesson or a category opens. */
export interface LessonTarget {
  request?: NavRequest;
  /** Id of the lesson to report as read, if the opened page does not do that itself. */
  reads?: NumberLike;
}

const lessonsOf = (secondLevelId: NumberLike): NavRequest => ({
  path: "courseDetail",
  query: { secondLevelId },
});
const filmsOf = (secondLevelId: NumberLike): NavRequest => ({
  path: "courseVideo",
  query: { secondLevelId },
});
const answersOf = (id: NumberLike): NavRequest => ({ path: "courseAbnormal", query: { id } });

/**
 * Returns the page that shows a lesson. Its `url` is either the address of a long picture or the name of a WeChat
 * article.
 */
function textOf({ url }: Partial<Lesson>): NavRequest | undefined {
  if (!url) return undefined;
  return url.includes("http")
    ? { path: "courseImage", query: { url: encodeURIComponent(url) } }
    : webPageRequest(`${$mServices.articleHost}/s/${url}`, {});
}

export const hasChildren = ({ childCategory }: LessonCategory) => listOf(childCategory).length > 0;

interface CategoryTap {
  /** Where the category was tapped: in a product line's list, or on the start page of the lessons. */
  from: "line" | "index";
  subject: string;
  category: LessonCategory;
  siblings: LessonCategory[];
}

/** Returns what a tap on a category opens. For some, that depends on their lessons, which are loaded only then. */
export async function targetOfCategory(
  { from, subject, category: { id }, siblings }: CategoryTap,
  lessonsIn: (id: NumberLike) => Promise<Lesson[]>,
): Promise<LessonTarget> {
  const isLine = from === "line";
  if (subject === "4") return { request: isLine && siblings.some(hasChildren) ? lessonsOf(id) : filmsOf(id) };
  if (isLine && subject === "1") return { request: lessonsOf(id) };
  if (isLine && subject === "3") return { request: answersOf(id) };

  const [lesson, another] = await lessonsIn(id);
  if (!lesson) return {};
  // Lessons without an address are texts, which are shown together on one page.
  if (another) return { request: lesson.url ? lessonsOf(id) : answersOf(id) };
  const text = textOf(lesson);
  if (!text) return { request: answersOf(id) };
  return isLine ? { request: text, reads: lesson.id } : { request: text };
}

/** Returns what a tap on a row of a category's page opens. Rows without an address are categories of films. */
export const targetOfRow = ({ id, url }: Pick<Lesson, "id"> & Partial<Lesson>): LessonTarget =>
  url ? { request: textOf({ url }), reads: id } : { request: filmsOf(id) };

export const subjectOfFound = ({ category_parents_id = "" }: Lesson) =>
  category_parents_id.split("-")[1] ?? "";

/**
 * Returns what a tap on a search result opens. Undefined for films, which play on the search page, and for lessons
 * without a subject.
 */
export function targetOfFound(lesson: Lesson): LessonTarget | undefined {
  const subject = subjectOfFound(lesson);
  if (subject === "1" || subject === "2") return { request: textOf(lesson), reads: lesson.id };
  if (subject === "3" && lesson.category_id) return { request: answersOf(lesson.category_id) };
  return undefined;
}
