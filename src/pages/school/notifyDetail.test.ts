import { expect, it } from "vitest";
import { isOnlyPictures } from "./notifyDetail";

it.each([
  ['<p><img src="a.png">&nbsp;</p>\n<P> <IMG src="b.png">&NBSP;</P>', true],
  ['<p><img src="a.png">。</p>', false],
  ["<p>&nbsp;</p>", false],
  ["", false],
  [undefined, false],
])("tells whether %j holds pictures alone", (content, isSo) => expect(isOnlyPictures(content)).toBe(isSo));
