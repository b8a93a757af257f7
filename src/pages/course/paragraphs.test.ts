import { expect, it } from "vitest";
import { paragraphsOf } from "./paragraphs";

it("takes the paragraphs out of an article as plain texts", () => {
  const content = `<h2>标题</h2><p class="a"><b>问：</b>可以吗？</p>\n<p>答：&nbsp;A&lt;B\r\n时可以</p><p><br></p><p>同上</p><p>同上</p>`;
  expect(paragraphsOf(content)).toEqual(["问：可以吗？", "答： A<B 时可以", "同上", "同上"]);
  expect(paragraphsOf(undefined)).toEqual([]);
});
