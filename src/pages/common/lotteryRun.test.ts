import { expect, test } from "vitest";
import { isAtRest, nextCell, pauseAfter, prizeText } from "./lotteryRun";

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
])("prize %s is on cell %s, where the light stops after %s seconds", (prize, cell, seconds) => {
  expect(run(prize)).toEqual({ cell, seconds });
});

test("the next run starts at the cell that is still lit", () => {
  expect(run(7, 5)).toEqual({ cell: 8, seconds: 2.5 });
});

test("the light also stops if the prize is not on the board", () => {
  expect(run(-1)?.seconds).toBe(6);
});

test.each([
  ["耳机", "恭喜获得耳机"],
  ["谢谢参与", "谢谢参与"],
  [undefined, "抽奖已完成，结果请在抽奖记录中查看"],
])("announces the prize %s", (name, text) => expect(prizeText(name, "抽奖记录")).toBe(text));
