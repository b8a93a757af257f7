import { expect, test } from "vitest";
import { nextWrong, readResult } from "./examResult";

const question = (type: number, correct: boolean) => ({
  type,
  correct,
  title: "{}",
  content: "{}",
  uAnswer: "A",
});

test("each type of question has its share of the hundred points", () => {
  const marked = [question(2, true), question(1, true), question(1, false), question(1, true)];
  expect(readResult(marked).dataList).toEqual([
    { type: "1", allCount: 3, errorCount: 1, score: 50 },
    { type: "2", allCount: 1, errorCount: 0, score: 25 },
  ]);
});

test.each([
  ["the first one", 0, 1, 2],
  ["the next one", 2, 1, 4],
  ["none after the last", 4, 1, undefined],
  ["the one before", 4, -1, 2],
  ["none before the first", 2, -1, undefined],
] as const)("of questions 2 and 4, which are wrong, finds %s", (_, from, step, expected) => {
  const questions = [true, false, true, false, true].map((correct) => ({ correct }));
  expect(nextWrong(questions, from, step)).toBe(expected);
});
