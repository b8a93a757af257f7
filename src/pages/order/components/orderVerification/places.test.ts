import { expect, test } from "vitest";
import { afterRowButton, placesText, withPlace } from "./places";

test("adds common positions in the last row or a new one, and sends each name once", () => {
  const rows = ["卧室", "客厅", "客厅"].reduce(withPlace, [""]);
  expect(rows).toEqual(["卧室", "客厅", "客厅"]);
  expect(afterRowButton(rows, 0)).toEqual(["客厅", "客厅"]);
  expect(placesText([...afterRowButton(rows, 2), " 卧室", "  "])).toBe("卧室,客厅,");
});
