import { expect, test } from "vitest";
import { nextWrong, readResult } from "./examResult";

const question = (type: number, correct: boolean) => ({
  type,
  correct,
  title: "{}",
  content: "{}",
  uAnswer: "A",
});

test("divides the 100 points among the types of questions", () => {
  const marked = [question(2, true), question(1, true), question(1, false), question(1, true)];
  expect(readResult(marked).dataList).toEqual([
    { type: "1", allCount: 3, errorCount: 1, score: 50 },
    { type: "2", allCount: 1, errorCount: 0, score: 25 },
  ]);
});

test.each([
  ["the first wrong one", 0, 1, 2],
  ["the next wrong one", 2, 1, 4],
  ["none after the last wrong one", 4, 1, undefined],
  ["the previous wrong one", 4, -1, 2],
  ["none before the first wrong one", 2, -1, undefined],
] as const)("if questions 2 and 4 are wrong, finds %s", (_, from, step, expected) => {
  const questions = [true, false, true, false, true].map((correct) => ({ correct }));
  expect(nextWrong(questions, from, step)).toBe(expected);
});
