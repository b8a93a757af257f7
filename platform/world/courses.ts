// Courses of the school, with who has read and liked them.
import type { Course, SchoolCard, Tutorial } from "@/apis/catalogue";
import type { Flag } from "@/apis/records/common";
import type { NumberLike } from "@/apis/types";
import type { Call } from "../answer";
import { refuse } from "../refusal";
import { BASE_EXAM_COURSES, COURSES, TUTORIALS, type CourseText, type TutorialText } from "./courseTexts";
import type { Engineer } from "./engineers";
import { slice } from "./slice";
import { suppliedFile } from "./storage";
import type { World } from "./world";

/** The engineer who opens a course. `origin` begins the addresses of its files. */
export type Reader = Pick<Call<void>, "world" | "engineer" | "origin">;

const PUBLISHED = "2024-05-20 09:30:00";

const everything: CourseText[] = [...COURSES, ...TUTORIALS];
const courseOf = (id: NumberLike): CourseText =>
  everything.find((course) => course.id === Number(id)) ?? refuse("该课程不存在或已下架");

export const isVideoCourse = (id: NumberLike) =>
  everything.some((course) => course.id === Number(id) && course.film);

/** Ids of the courses that an engineer has read and liked. */
const studiesOf = slice(({ info }: Engineer) => ({
  read: new Set(info.newEngineer ? [] : BASE_EXAM_COURSES),
  liked: new Set<number>(),
}));
/** How often each course has been read in this world, by id. */
const readsIn = slice<World, Map<number, number>>(() => new Map());

/** Returns whether the engineer has read a course. Some exams require it. */
export const hasRead = (engineer: Engineer, id: NumberLike) => studiesOf(engineer).read.has(Number(id));

export function read({ world, engineer }: Reader, asked: NumberLike) {
  const { id } = courseOf(asked);
  studiesOf(engineer).read.add(id);
  readsIn(world).set(id, (readsIn(world).get(id) ?? 0) + 1);
}

export function like({ engineer }: Reader, asked: NumberLike, isLiked: boolean) {
  const { id } = courseOf(asked);
  const { liked } = studiesOf(engineer);
  if (isLiked) liked.add(id);
  else liked.delete(id);
}

// Reads and likes from before this world began.
const earlierReads = (id: number) => 180 + ((id * 37) % 900);
const earlierLikes = (id: number) => 12 + ((id * 11) % 90);

const fileOf = ({ world, origin }: Reader, name: string) =>
  suppliedFile(world, origin, `course/${name}`, new URL(`../lessons/${name}`, import.meta.url));

/** Returns the content of a course or tutorial: a video, a PDF or an article. */
const contentOf = (reader: Reader, { film, manual, article = "" }: CourseText) => ({
  format: film ? "video" : "word",
  content: film || manual ? fileOf(reader, film ? `${film}.mp4` : `${manual}.pdf`) : article,
});

/** Returns title, cover and figures of courses, for lists and for the start pages of exams. */
export const courseCards = (reader: Reader, ids: readonly number[]): (SchoolCard & { hasRead: Flag })[] =>
  ids.map(courseOf).map((course) => ({
    id: course.id,
    title: course.title,
    cover: fileOf(reader, `${course.cover}.svg`),
    introduction: course.introduction,
    tags: "",
    createTime: PUBLISHED,
    readCount: earlierReads(course.id) + (readsIn(reader.world).get(course.id) ?? 0),
    format: contentOf(reader, course).format,
    hasRead: hasRead(reader.engineer, course.id),
  }));

export function courseDetail(reader: Reader, asked: NumberLike): Course {
  const course = courseOf(asked);
  const hasLiked = studiesOf(reader.engineer).liked.has(course.id);
  return {
    ...contentOf(reader, course),
    title: course.title,
    cover: fileOf(reader, `${course.cover}.svg`),
    author: "Brelo学院",
    updateTime: PUBLISHED,
    likeCount: earlierLikes(course.id) + (hasLiked ? 1 : 0),
    hasLiked,
  };
}

export const tutorialRow = (reader: Reader, tutorial: TutorialText): Tutorial => ({
  ...contentOf(reader, tutorial),
  id: tutorial.id,
  title: tutorial.title,
  isPdf: Boolean(tutorial.manual),
  isRead: hasRead(reader.engineer, tutorial.id) ? 1 : 0,
});
