import { expect, it } from "vitest";
import { paragraphsOf } from "./paragraphs";

it("returns the paragraphs of an article with their markup", () => {
  const content = `<h2>标题</h2><p class="a"><b>问：</b>可以\r\n吗？</p>\n<p>答：&nbsp;可以</p>无<p></p><pre>同上</pre></p><P>大写</P><p>没有结尾`;
  expect(paragraphsOf(content)).toEqual(["<b>问：</b>可以吗？", "答：&nbsp;可以", "", "同上</pre>"]);
  expect(paragraphsOf(undefined)).toEqual([]);
});
