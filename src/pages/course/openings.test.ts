import { expect, it, vi } from "vitest";
import type { Lesson, LessonCategory } from "@/apis/catalogue";
import { openingOfCategory, openingOfFound, openingOfRow, type Opening } from "./openings";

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

/** Like "courseImage https://files/a.png, 9 read". */
const told = ({ request, reads }: Opening = {}) => {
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
  ["line", "2", [], childless, "nothing"],
  ["line", "1", [ARTICLE], childless, "courseDetail 7"],
  ["line", "3", [ARTICLE, ARTICLE], childless, "courseAbnormal 7"],
] as const)(
  "a category tapped on the %s, subject %s, with the lessons %j opens",
  async (from, subject, urls, sibling, opened) => {
    const tap = { from, subject, category, siblings: [category, sibling] };
    expect(told(await openingOfCategory(tap, async () => urls.map((url) => lesson(url))))).toBe(opened);
  },
);

it.each([
  ["a row", openingOfRow(lesson(ARTICLE)), "webView https://wechat/s/abc, 9 read"],
  ["a row", openingOfRow(lesson(PICTURE)), `courseImage ${PICTURE}, 9 read`],
  ["a category of films", openingOfRow(category), "courseVideo 7"],
  ["a found article", openingOfFound(lesson(ARTICLE, "0-2-7")), "webView https://wechat/s/abc, 9 read"],
  ["a found answer", openingOfFound(lesson("", "0-3-7")), "courseAbnormal 7"],
  ["what stands nowhere", openingOfFound(lesson(ARTICLE, "0")), "nothing"],
])("%s opens", (_, opening, opened) => expect(told(opening)).toBe(opened));
