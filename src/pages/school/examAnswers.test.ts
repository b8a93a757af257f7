import { beforeEach, expect, test, vi } from "vitest";
import { useAnswers } from "./examAnswers";

const LOST = { isNetworkFailure: true, errMsg: "request:fail" };
const REFUSED = { success: false, msg: "考试已结束" };

/** What the servers hold, each request that they have yet to answer, and what the phone keeps. */
let held: Record<string, string>;
let requests: { id: string; answer: string; end(failure?: object): void }[];
let kept: Record<string, string>;
let answers: ReturnType<typeof useAnswers>;

const turn = () => vi.advanceTimersByTimeAsync(0);
async function end(failure?: object) {
  requests.shift()?.end(failure);
  await turn();
}
const sent = () => requests.map(({ id, answer }) => id + answer);

beforeEach(() => {
  vi.useFakeTimers();
  held = { 1: "", 2: "" };
  requests = [];
  kept = {};
  answers = useAnswers(
    (id, answer) =>
      new Promise((resolve, reject) => {
        const end = (failure?: object) => {
          if (failure) return reject(failure);
          held[id] = answer;
          resolve(undefined);
        };
        requests.push({ id, answer, end });
      }),
    (unsent) => (kept = unsent),
  );
  answers.begin(held);
  return () => vi.useRealTimers();
});

test("quick taps cannot overtake each other, and another question does not wait", async () => {
  for (const answer of ["C", "CA", "A"]) answers.choose("1", answer);
  answers.choose("2", "B");
  expect(sent()).toEqual(["1C", "2B"]);
  expect(kept).toEqual({ 1: "A", 2: "B" });
  await end();
  expect(sent()).toEqual(["2B", "1A"]);
  await end();
  await end();
  expect(held).toEqual({ 1: "A", 2: "B" });
  expect(kept).toEqual({});
});

test("a lost answer goes out again by itself until it has arrived", async () => {
  answers.choose("1", "A");
  await end(LOST);
  expect(answers.given.value).toMatchObject({ 1: "A" });
  await vi.advanceTimersByTimeAsync(5000);
  await end(LOST);
  await vi.advanceTimersByTimeAsync(5000);
  await end();
  expect(held).toMatchObject({ 1: "A" });
});

test("what an earlier run of the app has kept goes out at the beginning", async () => {
  answers.begin({ 1: "B", 2: "" }, { 2: "AC" });
  expect(sent()).toEqual(["2AC"]);
  expect(answers.given.value).toEqual({ 1: "B", 2: "AC" });
});

test.each([
  ["the last one arrives first", undefined, undefined, true],
  ["one that got lost is sent once more", LOST, undefined, true],
  ["without a line the paper has to wait", LOST, LOST, false],
  ["so does one that was refused", REFUSED, undefined, true],
])("before a hand-in: %s", async (_, first, second, isSettled) => {
  answers.choose("1", "A");
  const settled = answers.settle();
  await end(first);
  await end(second);
  expect(await settled).toBe(isSettled);
});

test("a refused answer goes out with the next one, and not by itself", async () => {
  answers.choose("1", "A");
  await end(REFUSED);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(sent()).toEqual([]);
  answers.choose("2", "B");
  expect(sent()).toEqual(["1A", "2B"]);
});
