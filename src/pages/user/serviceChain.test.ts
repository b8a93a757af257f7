import { expect, test } from "vitest";
import { pagesBack } from "./serviceChain";

test.each([
  ["at the end of the chain", ["home", "data", "serviceConfirm", "serviceDesc", "serviceFill"], 3],
  ["opened without the other steps", ["home", "userInfo", "serviceFill"], 1],
  ["when the steps were also opened earlier", ["data", "serviceConfirm", "data", "serviceFill"], 1],
  ["when only the steps are open", ["serviceConfirm", "serviceDesc", "serviceFill"], 0],
  ["when nothing else is open", ["serviceFill"], 0],
])("counts the pages to go back from the last step %s", (_, open, expected) => {
  expect(pagesBack(open, ["serviceConfirm", "serviceDesc"])).toBe(expected);
});
