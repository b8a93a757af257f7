import type { Lesson, LessonCategory } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import { webPageRequest, type NavRequest } from "@/common/utils";
import { $mServices } from "@/config/services.config";

/** What a tap in the library leads to. */
export interface Opening {
  request?: NavRequest;
  /** The lesson that is read by it, where the page behind does not count that itself. */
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

/** Its address is that of a long picture, or names an article in WeChat. */
function textOf({ url }: Partial<Lesson>): NavRequest | undefined {
  if (!url) return undefined;
  return url.includes("http")
    ? { path: "courseImage", query: { url: encodeURIComponent(url) } }
    : webPageRequest(`${$mServices.articleHost}/s/${url}`, {});
}

export const hasChildren = ({ childCategory }: LessonCategory) => listOf(childCategory).length > 0;

interface CategoryTap {
  /** The lists of a product line, and the library's first page, which shows a few of all. */
  from: "line" | "index";
  subject: string;
  category: LessonCategory;
  siblings: LessonCategory[];
}

/** Some categories open by what is in them, which is only asked for then. */
export async function openingOfCategory(
  { from, subject, category: { id }, siblings }: CategoryTap,
  lessonsIn: (id: NumberLike) => Promise<Lesson[]>,
): Promise<Opening> {
  const isLine = from === "line";
  if (subject === "4") return { request: isLine && siblings.some(hasChildren) ? lessonsOf(id) : filmsOf(id) };
  if (isLine && subject === "1") return { request: lessonsOf(id) };
  if (isLine && subject === "3") return { request: answersOf(id) };

  const [lesson, another] = await lessonsIn(id);
  if (!lesson) return {};
  // Lessons without an address are texts, which stand on one page.
  if (another) return { request: lesson.url ? lessonsOf(id) : answersOf(id) };
  return isLine
    ? { request: textOf(lesson), reads: lesson.id }
    : { request: textOf(lesson) ?? answersOf(id) };
}

/** A row of a category's page; without an address it is a category of films. */
export const openingOfRow = ({ id, url }: Pick<Lesson, "id"> & Partial<Lesson>): Opening =>
  url ? { request: textOf({ url }), reads: id } : { request: filmsOf(id) };

export const subjectOfFound = ({ category_parents_id = "" }: Lesson) =>
  category_parents_id.split("-")[1] ?? "";

/** A found film plays where it is found; what stands nowhere leads nowhere. */
export function openingOfFound(lesson: Lesson): Opening | undefined {
  const subject = subjectOfFound(lesson);
  if (subject === "1" || subject === "2") return { request: textOf(lesson), reads: lesson.id };
  if (subject === "3" && lesson.category_id) return { request: answersOf(lesson.category_id) };
  return undefined;
}
