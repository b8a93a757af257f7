import { beforeEach, expect, test, vi } from "vitest";
import { pause } from "@/kit";
import { dialogQueue, type DialogEntry } from "./dialogQueue";

let isPageShown: boolean;
let open: string[];
let seen: string[];
let answer: () => void;
let reasons: unknown[];

beforeEach(() => {
  isPageShown = true;
  open = [];
  seen = [];
  reasons = [];
});

const queueOf = (entries: DialogEntry[]) =>
  dialogQueue(
    entries,
    () => isPageShown,
    (reason) => {
      reasons.push(reason);
      answer();
    },
  );

const entry = (name: string, more: Partial<DialogEntry> = {}): DialogEntry => ({
  name,
  when: "start",
  find: () => name,
  show: (found) => {
    open.push(String(found));
    seen.push(String(found));
    return new Promise<void>((done) => {
      answer = () => {
        open.pop();
        done();
      };
    });
  },
  ...more,
});

async function answerAll() {
  for (let left = 20; left && (await pause(5), open.length); left -= 1) {
    expect(open).toHaveLength(1);
    answer();
  }
}

test("shows dialogs one after the other in their order, whichever is found first", async () => {
  const queue = queueOf([
    entry("slow", { find: () => pause(20).then(() => "slow") }),
    entry("nothing", { find: () => undefined }),
    entry("broken", { find: () => Promise.reject({ success: false }) }),
    entry("quick"),
  ]);
  void queue.check("show");
  await pause(10);
  expect(open).toEqual([]);
  await pause(20);
  await answerAll();
  expect(seen).toEqual(["slow", "quick"]);
});

test("shows the other dialogs while a request hangs, and the late one when its answer arrives", async () => {
  vi.useFakeTimers();
  const queue = queueOf([entry("slow", { find: () => pause(20_000).then(() => "slow") }), entry("quick")]);
  void queue.check("show");
  await vi.advanceTimersByTimeAsync(1900);
  expect(open).toEqual([]);
  await vi.advanceTimersByTimeAsync(200);
  expect(open).toEqual(["quick"]);
  answer();
  await vi.advanceTimersByTimeAsync(18_000);
  expect(open).toEqual(["slow"]);
  vi.useRealTimers();
});

test("waits while the engineer is on another page, and continues when the page is shown again", async () => {
  const queue = queueOf([entry("first"), entry("second")]);
  void queue.check("show");
  await pause(5);
  isPageShown = false;
  answer();
  await pause(5);
  expect(open).toEqual([]);
  isPageShown = true;
  void queue.check("show");
  await answerAll();
  expect(seen).toEqual(["first", "second"]);
});

test("shows an answered dialog again only after its pause, or with new content", async () => {
  let news = "old";
  const queue = queueOf([
    entry("order", { when: "show", returnsAfter: () => 0 }),
    entry("warning", { when: "show", find: () => news }),
    entry("campaign"),
  ]);
  const check = async () => {
    seen = [];
    void queue.check("show");
    await answerAll();
    return seen;
  };
  expect(await check()).toEqual(["order", "old", "campaign"]);
  expect(await check()).toEqual(["order"]);
  news = "new";
  expect(await check()).toEqual(["order", "new"]);
});

test("decides by the user record at the time when a dialog's turn comes", async () => {
  const record = { exam: "tmall", isNew: true };
  const queue = queueOf([
    entry("exam", { when: "record", find: () => record.exam }),
    entry("agreement", { isRelevant: () => !record.isNew }),
  ]);
  void queue.check("show");
  await pause(5);
  Object.assign(record, { exam: "jd", isNew: false });
  void queue.check("record");
  await answerAll();
  expect(seen).toEqual(["tmall", "jd", "agreement"]);
});

test("does not open a dialog twice", async () => {
  const queue = queueOf([entry("exam", { when: "show", returnsAfter: () => 0 })]);
  void queue.check("show");
  await pause(5);
  void queue.check("show");
  await answerAll();
  expect(seen).toEqual(["exam"]);
});

test("closes an open dialog that is no longer due, or replaces it by a newer one, and says why", async () => {
  let news: string | undefined = "old";
  let isOnline = true;
  const find = async () => (isOnline ? news : Promise.reject({ success: false }));
  const queue = queueOf([entry("warning", { when: "show", find, outdated: "预警已更新" })]);
  const check = async () => {
    void queue.check("show");
    await pause(5);
    return [...open];
  };
  expect(await check()).toEqual(["old"]);
  news = "new";
  expect(await check()).toEqual(["new"]);
  news = undefined;
  isOnline = false;
  expect(await check()).toEqual(["new"]);
  expect(reasons).toEqual(["预警已更新"]);
  isOnline = true;
  expect(await check()).toEqual([]);
  expect(reasons).toEqual(["预警已更新", "预警已更新"]);
});

test("tries again at the next check if a request failed", async () => {
  let online = false;
  const find = () => (online ? "tips" : Promise.reject({ success: false }));
  const queue = queueOf([entry("agreement", { find })]);
  void queue.check("show");
  await answerAll();
  online = true;
  void queue.check("show");
  await answerAll();
  expect(seen).toEqual(["tips"]);
});

test("loads a dialog's code again at the next check if that failed, not before", async () => {
  let tries = 0;
  const show = () => {
    tries += 1;
    return Promise.reject({ success: false });
  };
  const guide = entry("guide", { when: "record", show, returnsAfter: () => 0 });
  const queue = queueOf([guide, entry("agreement", { show })]);
  await queue.check("show");
  expect(tries).toBe(2);
  await queue.check("show");
  expect(tries).toBe(4);
});
