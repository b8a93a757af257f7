import { expect, it, vi } from "vitest";
import type { Lesson, LessonCategory } from "@/apis/catalogue";
import { targetOfCategory, targetOfFound, targetOfRow, type LessonTarget } from "./lessonTargets";

vi.mock("@/config/services.config", () => ({ $mServices: { articleHost: "https://wechat" } }));

const lesson = (url: string, category_parents_id = ""): Lesson => ({
  id: 9,
  title: "",
  url,
  create_time: "",
  hits: 0,
  category_id: 7,
  category_parents_id,
});
const ARTICLE = "abc";
const PICTURE = "https://files/a%20b.png";

/** Describes a target, such as "courseImage https://files/a.png, 9 read". */
const describeTarget = ({ request, reads }: LessonTarget = {}) => {
  const { secondLevelId, id, url, src } = request?.query ?? {};
  const shown = String(secondLevelId ?? id ?? decodeURIComponent(String(url ?? src ?? "")));
  return `${request?.path ?? "nothing"} ${shown}`.trim() + (reads === undefined ? "" : `, ${reads} read`);
};

const category: LessonCategory = { id: 7, title: "" };
const parent = { ...category, id: 8, childCategory: [category] };
const childless = { ...category, id: 8, childCategory: {} };

it.each([
  ["index", "4", [], parent, "courseVideo 7"],
  ["index", "2", [ARTICLE, ARTICLE], childless, "courseDetail 7"],
  ["index", "1", [ARTICLE], childless, "webView https://wechat/s/abc"],
  ["index", "1", [PICTURE], childless, `courseImage ${PICTURE}`],
  ["index", "3", [""], childless, "courseAbnormal 7"],
  ["index", "3", ["", ""], childless, "courseAbnormal 7"],
  ["index", "2", [], childless, "nothing"],
  ["line", "4", [], parent, "courseDetail 7"],
  ["line", "4", [], childless, "courseVideo 7"],
  ["line", "2", [ARTICLE, ARTICLE], childless, "courseDetail 7"],
  ["line", "2", [ARTICLE], childless, "webView https://wechat/s/abc, 9 read"],
  ["line", "2", [""], childless, "courseAbnormal 7"],
  ["line", "2", [], childless, "nothing"],
  ["line", "1", [ARTICLE], childless, "courseDetail 7"],
  ["line", "3", [ARTICLE, ARTICLE], childless, "courseAbnormal 7"],
] as const)(
  "opens the right page for a category (list: %s, subject: %s, lessons: %j)",
  async (from, subject, urls, sibling, opened) => {
    const tap = { from, subject, category, siblings: [category, sibling] };
    expect(describeTarget(await targetOfCategory(tap, async () => urls.map((url) => lesson(url))))).toBe(
      opened,
    );
  },
);

it.each([
  ["an article in a list", targetOfRow(lesson(ARTICLE)), "webView https://wechat/s/abc, 9 read"],
  ["a picture in a list", targetOfRow(lesson(PICTURE)), `courseImage ${PICTURE}, 9 read`],
  ["a category of films", targetOfRow(category), "courseVideo 7"],
  ["a found article", targetOfFound(lesson(ARTICLE, "0-2-7")), "webView https://wechat/s/abc, 9 read"],
  ["a found answer", targetOfFound(lesson("", "0-3-7")), "courseAbnormal 7"],
  ["nothing for a found lesson without a subject", targetOfFound(lesson(ARTICLE, "0")), "nothing"],
])("opens %s", (_, target, opened) => expect(describeTarget(target)).toBe(opened));
