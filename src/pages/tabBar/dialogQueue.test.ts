import { beforeEach, expect, test } from "vitest";
import { pause } from "@/kit";
import { dialogQueue, type LineEntry } from "./dialogQueue";

let inSight: boolean;
let open: string[];
let seen: string[];
let answer: () => void;

beforeEach(() => {
  inSight = true;
  open = [];
  seen = [];
});

const lineOf = (entries: LineEntry[]) =>
  dialogQueue(
    entries,
    () => inSight,
    () => answer(),
  );

const entry = (name: string, more: Partial<LineEntry> = {}): LineEntry => ({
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

test("one after the other, in their order, whichever is found first", async () => {
  const line = lineOf([
    entry("slow", { find: () => pause(20).then(() => "slow") }),
    entry("nothing", { find: () => undefined }),
    entry("broken", { find: () => Promise.reject({ success: false }) }),
    entry("quick"),
  ]);
  void line.look("show");
  await pause(10);
  expect(open).toEqual([]);
  await pause(20);
  await answerAll();
  expect(seen).toEqual(["slow", "quick"]);
});

test("waits while he is elsewhere, and goes on when he is back", async () => {
  const line = lineOf([entry("first"), entry("second")]);
  void line.look("show");
  await pause(5);
  inSight = false;
  answer();
  await pause(5);
  expect(open).toEqual([]);
  inSight = true;
  void line.look("show");
  await answerAll();
  expect(seen).toEqual(["first", "second"]);
});

test("what was answered comes back only after its rest, or with something new", async () => {
  let news = "old";
  const line = lineOf([
    entry("order", { when: "show", returnsAfter: () => 0 }),
    entry("warning", { when: "show", find: () => news }),
    entry("campaign"),
  ]);
  const look = async () => {
    seen = [];
    void line.look("show");
    await answerAll();
    return seen;
  };
  expect(await look()).toEqual(["order", "old", "campaign"]);
  expect(await look()).toEqual(["order"]);
  news = "new";
  expect(await look()).toEqual(["order", "new"]);
});

test("his record decides as it is when his turn comes", async () => {
  const record = { exam: "tmall", isNew: true };
  const line = lineOf([
    entry("exam", { when: "record", find: () => record.exam }),
    entry("agreement", { isTime: () => !record.isNew }),
  ]);
  void line.look("show");
  await pause(5);
  Object.assign(record, { exam: "jd", isNew: false });
  void line.look("record");
  await answerAll();
  expect(seen).toEqual(["tmall", "jd", "agreement"]);
});

test("what is on the screen is not put there twice", async () => {
  const line = lineOf([entry("exam", { when: "show", returnsAfter: () => 0 })]);
  void line.look("show");
  await pause(5);
  void line.look("show");
  await answerAll();
  expect(seen).toEqual(["exam"]);
});

test("what was left open leaves the screen once it no longer holds, for what is new", async () => {
  let news: string | undefined = "old";
  let isOnline = true;
  const find = async () => (isOnline ? news : Promise.reject({ success: false }));
  const line = lineOf([entry("warning", { when: "show", find })]);
  const look = async () => {
    void line.look("show");
    await pause(5);
    return [...open];
  };
  expect(await look()).toEqual(["old"]);
  news = "new";
  expect(await look()).toEqual(["new"]);
  news = undefined;
  isOnline = false;
  expect(await look()).toEqual(["new"]);
  isOnline = true;
  expect(await look()).toEqual([]);
});

test("what could not be asked is asked again at the next look", async () => {
  let online = false;
  const find = () => (online ? "tips" : Promise.reject({ success: false }));
  const line = lineOf([entry("agreement", { find })]);
  void line.look("show");
  await answerAll();
  online = true;
  void line.look("show");
  await answerAll();
  expect(seen).toEqual(["tips"]);
});

test("a dialog whose code cannot be had is tried again with the next look, not before", async () => {
  let tries = 0;
  const show = () => {
    tries += 1;
    return Promise.reject({ success: false });
  };
  const guide = entry("guide", { when: "record", show, returnsAfter: () => 0 });
  const line = lineOf([guide, entry("agreement", { show })]);
  await line.look("show");
  expect(tries).toBe(2);
  await line.look("show");
  expect(tries).toBe(4);
});
