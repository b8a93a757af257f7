import { expect, test } from "vitest";
import { isAtRest, nextCell, pauseAfter } from "./lotteryRun";

function run(prize: number, from?: number) {
  let cell = from;
  let ms = 0;
  for (let step = 1; step < 100; step += 1) {
    cell = nextCell(cell);
    if (isAtRest(step, cell, prize)) return { cell, seconds: ms / 1000 };
    ms += pauseAfter(step);
  }
  return undefined;
}

test.each([
  [0, 0, 2.5],
  [1, 1, 3],
  [2, 2, 3.5],
  [3, 3, 6],
  [4, 5, 4],
  [5, 6, 5.5],
  [6, 7, 5],
  [7, 8, 4.5],
])("prize %s lies on cell %s, reached after %s seconds", (prize, cell, seconds) => {
  expect(run(prize)).toEqual({ cell, seconds });
});

test("a further run goes on from where the light stands", () => {
  expect(run(7, 5)).toEqual({ cell: 8, seconds: 2.5 });
});

test("a prize without a cell ends the run too", () => {
  expect(run(-1)?.seconds).toBe(6);
});
