import { beforeEach, expect, test } from "vitest";
import { pause } from "@/kit";
import { dialogLine, type LineEntry } from "./dialogLine";

let inSight: boolean;
let open: string[];
let seen: string[];
let answer: () => void;

beforeEach(() => {
  inSight = true;
  open = [];
  seen = [];
});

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
  const line = dialogLine(
    [
      entry("slow", { find: () => pause(20).then(() => "slow") }),
      entry("nothing", { find: () => undefined }),
      entry("broken", { find: () => Promise.reject({ success: false }) }),
      entry("quick"),
    ],
    () => inSight,
  );
  void line.look("show");
  await pause(10);
  expect(open).toEqual([]);
  await pause(20);
  await answerAll();
  expect(seen).toEqual(["slow", "quick"]);
});

test("waits while he is elsewhere, and goes on when he is back", async () => {
  const line = dialogLine([entry("first"), entry("second")], () => inSight);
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
  const line = dialogLine(
    [
      entry("order", { when: "show", returnsAfter: () => 0 }),
      entry("warning", { when: "show", find: () => news }),
      entry("campaign"),
    ],
    () => inSight,
  );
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
  const line = dialogLine(
    [
      entry("exam", { when: "record", find: () => record.exam }),
      entry("agreement", { isTime: () => !record.isNew }),
    ],
    () => inSight,
  );
  void line.look("show");
  await pause(5);
  Object.assign(record, { exam: "jd", isNew: false });
  void line.look("record");
  await answerAll();
  expect(seen).toEqual(["tmall", "jd", "agreement"]);
});

test("what is on the screen is not looked for again", async () => {
  const line = dialogLine([entry("exam", { when: "show", returnsAfter: () => 0 })], () => inSight);
  void line.look("show");
  await pause(5);
  void line.look("show");
  await answerAll();
  expect(seen).toEqual(["exam"]);
});

test("what could not be asked is asked again at the next look", async () => {
  let online = false;
  const find = () => (online ? "tips" : Promise.reject({ success: false }));
  const line = dialogLine([entry("agreement", { find })], () => inSight);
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
  const line = dialogLine([guide, entry("agreement", { show })], () => inSight);
  await line.look("show");
  expect(tries).toBe(2);
  await line.look("show");
  expect(tries).toBe(4);
});
