// The library of lessons: categories on two or three levels, and how often each lesson was opened.
import type { Lesson, LessonCategory } from "@/apis/catalogue";
import type { NumberLike } from "@/apis/types";
import { refuse } from "../refusal";
import { appPicture } from "./pictures";
import { slice } from "./slice";
import { suppliedFile } from "./storage";
import { LIBRARY, type Category, type LessonText } from "./libraryTexts";
import type { World } from "./world";

const PUBLISHED = "2024-05-20 09:30:00";
const DEFAULT_LINE = "1";

interface Entry extends Category {
  /** Ids of the parent categories, the top one first. */
  above: string[];
  lessons: (LessonText & { id: number })[];
}

function entriesBelow(categories: Category[], above: string[]): Entry[] {
  return categories.flatMap(({ lessons = [], childCategory = [], ...category }) => [
    {
      ...category,
      above,
      childCategory,
      lessons: lessons.map((lesson, index) => ({ ...lesson, id: category.id * 10 + index })),
    },
    ...entriesBelow(childCategory, [...above, String(category.id)]),
  ]);
}

/** All categories by id. Subjects that several product lines share are listed once. */
const ENTRIES = new Map(
  Object.values(LIBRARY)
    .flatMap((subjects) => Object.entries(subjects))
    .flatMap(([subject, categories]) => entriesBelow(categories, ["0", subject]))
    .map((entry) => [String(entry.id), entry]),
);

/** How often each lesson was opened since this world began, by id. */
const openedIn = slice((_: World) => new Map<string, number>());

export function countOpening(world: World, id: NumberLike) {
  const opened = openedIn(world);
  opened.set(String(id), (opened.get(String(id)) ?? 0) + 1);
}

const readings = (world: World, { id, hits }: { id: number; hits: number }) =>
  hits + (openedIn(world).get(String(id)) ?? 0);

const sum = (numbers: number[]) => numbers.reduce((all, one) => all + one, 0);
/** Returns how often the lessons of a category and of those below were opened. */
const readingsIn = (world: World, { id, childCategory = [] }: Category): number =>
  sum((ENTRIES.get(String(id))?.lessons ?? []).map((lesson) => readings(world, lesson))) +
  sum(childCategory.map((child) => readingsIn(world, child)));

const categoryRecord = (world: World, category: Category): LessonCategory => ({
  id: category.id,
  title: category.title,
  create_time: PUBLISHED,
  hits: readingsIn(world, category),
  childCategory: category.childCategory?.map((child) => categoryRecord(world, child)),
});

export const subjectsOf = (world: World, line: NumberLike = DEFAULT_LINE) =>
  Object.entries(LIBRARY[line] ?? {}).map(([id, categories]) => ({
    id,
    secondLevelInfo: categories.map((category) => categoryRecord(world, category)),
  }));

/** Returns the address of a video or cover in `platform/lessons`. */
export const lessonFile = (world: World, origin: string, name: string) =>
  suppliedFile(world, origin, `library/${name}`, new URL(`../lessons/${name}`, import.meta.url));

function lessonsOf(world: World, origin: string, { id: categoryId, above, lessons }: Entry): Lesson[] {
  const file = (name: string) => lessonFile(world, origin, name);
  return lessons.map(({ id, title, hits, article, picture, film, cover, answers }) => ({
    id,
    title,
    url: film ? file(`${film}.mp4`) : picture ? appPicture(picture, origin) : article ? `lesson${id}` : "",
    create_time: PUBLISHED,
    hits: readings(world, { id, hits }),
    extra: { cover: cover && file(`${cover}.svg`), duration: film && "20秒", content: answers },
    category_id: categoryId,
    category_parents_id: above.join("-"),
  }));
}

export function lessonsIn(world: World, origin: string, id: NumberLike) {
  const entry = ENTRIES.get(String(id)) ?? refuse("该分类不存在");
  return {
    category: { title: entry.title, parent_id: entry.above.at(-1) ?? "" },
    list: lessonsOf(world, origin, entry),
  };
}

export const lessonsAbout = (world: World, origin: string, keyword: string) =>
  [...ENTRIES.values()]
    .flatMap((entry) => lessonsOf(world, origin, entry))
    .filter(({ title }) => title.includes(keyword));

/** Returns the article that WeChat shows at this address. */
export const articleAt = (address: string) =>
  [...ENTRIES.values()]
    .flatMap(({ lessons }) => lessons)
    .find(({ id, article }) => article && `lesson${id}` === address);
