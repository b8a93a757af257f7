import { expect, test } from "vitest";
import { opensPage, noticeLine, type HomeNotice } from "./homeNotices";

test.each([
  ["一二三四五六七八九十一二三四五六七八九十一二", "一二三四五六七八九十一二三四五六七八九十一二"],
  ["一二三四五六七八九十一二三四五六七八九十一二三", "一二三四五六七八九十一二三四五六七八九十一二..."],
  [undefined, ""],
  [null, ""],
])("shows the notice %s as %s", (content, line) => {
  expect(noticeLine({ content })).toBe(line);
});

test.each<[HomeNotice, boolean]>([
  [{ webView: "https://example.com" }, true],
  [{ pageName: "task" }, true],
  [{ query: { pageType: "liveroom" } }, true],
  [{ webView: "", pageName: "", query: {} }, false],
])("opens a page for the notice %o: %s", (notice, expected) => {
  expect(opensPage(notice)).toBe(expected);
});
