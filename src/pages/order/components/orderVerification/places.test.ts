import { expect, test } from "vitest";
import { afterRowButton, placesText, withPlace } from "./places";

test("common positions fill the last row, then new ones; the servers get each once", () => {
  const rows = ["卧室", "客厅", "客厅"].reduce(withPlace, [""]);
  expect(rows).toEqual(["卧室", "客厅", "客厅"]);
  expect(afterRowButton(rows, 0)).toEqual(["客厅", "客厅"]);
  expect(placesText([...afterRowButton(rows, 2), " 卧室", "  "])).toBe("卧室,客厅,");
});
