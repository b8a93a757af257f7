import { expect, test } from "vitest";
import { getLastTimeFormat, handleAnswer } from "./examCourse";

test.each([
  [1, "", "B", "B"],
  [1, "B", "A", "A"],
  ["3", "A", "B", "B"],
  [2, "", "C", "C"],
  [2, "C", "A", "CA"],
  ["2", "CA", "A", "C"],
  [2, "C", "C", ""],
])("for question type %s, the answer %o becomes after a tap on %s: %o", (type, answer, key, expected) => {
  expect(handleAnswer(type, answer, key)).toBe(expected);
});

test.each([
  [0, "00:00:00"],
  [59.9, "00:00:59"],
  [3661, "01:01:01"],
  [360_000, "100:00:00"],
])("shows %s seconds left as %s", (seconds, expected) => {
  expect(getLastTimeFormat(seconds).join(":")).toBe(expected);
});
