import { expect, test } from "vitest";
import { pagesBack } from "./serviceChain";

test.each([
  ["at the end of the chain", ["home", "data", "serviceConfirm", "serviceDesc", "serviceFill"], 3],
  ["opened by itself", ["home", "userInfo", "serviceFill"], 1],
  ["after an earlier way through", ["data", "serviceConfirm", "data", "serviceFill"], 1],
  ["with nothing but the chain", ["serviceConfirm", "serviceDesc", "serviceFill"], 0],
  ["alone", ["serviceFill"], 0],
])("the way back from the last step %s", (_, open, expected) => {
  expect(pagesBack(open, ["serviceConfirm", "serviceDesc"])).toBe(expected);
});
