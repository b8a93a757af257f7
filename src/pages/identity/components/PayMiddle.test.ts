import { expect, test } from "vitest";
import { stepOf } from "./PayMiddle";

test.each([
  ["normalBrowser", false, "pay"],
  ["normalBrowser", true, "openAddress"],
  ["wx", true, "askForBrowser"],
  ["app", true, "pay"],
  ["smallRoutine", true, undefined],
])("payment in client %s, address given: %s, continues with %s", (client, hasAddress, step) => {
  expect(stepOf(client, hasAddress)).toBe(step);
});
