import { beforeEach, expect, test, vi } from "vitest";
import { useAnswers } from "./examAnswers";

const LOST = { isNetworkFailure: true, errMsg: "request:fail" };
const REFUSED = { success: false, msg: "考试已结束" };

/**
 * The answers that the servers have. Below: the requests without an answer yet, and the unsent answers on the phone.
 */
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

test("sends answers to one question in order, without delaying other questions", async () => {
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

test("sends a lost answer again until it has arrived", async () => {
  answers.choose("1", "A");
  await end(LOST);
  expect(answers.given.value).toMatchObject({ 1: "A" });
  await vi.advanceTimersByTimeAsync(5000);
  await end(LOST);
  await vi.advanceTimersByTimeAsync(5000);
  await end();
  expect(held).toMatchObject({ 1: "A" });
});

test("sends answers that were stored before an app restart", async () => {
  answers.begin({ 1: "B", 2: "" }, { 2: "AC" });
  expect(sent()).toEqual(["2AC"]);
  expect(answers.given.value).toEqual({ 1: "B", 2: "AC" });
});

test.each([
  ["waits for the last answer", undefined, undefined, true],
  ["sends a lost answer once more", LOST, undefined, true],
  ["reports unsent answers without a connection", LOST, LOST, false],
  ["sends a refused answer once more", REFUSED, undefined, true],
])("before the paper is handed in: %s", async (_, first, second, isSettled) => {
  answers.choose("1", "A");
  const settled = answers.settle();
  await end(first);
  await end(second);
  expect(await settled).toBe(isSettled);
});

test("sends a refused answer again only together with the next one", async () => {
  answers.choose("1", "A");
  await end(REFUSED);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(sent()).toEqual([]);
  answers.choose("2", "B");
  expect(sent()).toEqual(["1A", "2B"]);
});
