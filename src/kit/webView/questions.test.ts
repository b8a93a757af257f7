import { beforeEach, expect, it, vi } from "vitest";

const isInFront = true;
let askForWebPage: typeof import("./questions").askForWebPage;
const refuse = vi.fn(async () => false);

beforeEach(async () => {
  vi.useFakeTimers();
  vi.resetModules();
  refuse.mockClear();
  ({ askForWebPage } = await import("./questions"));
});

it("leaves the engineer three seconds to close a web page whose question they have refused", async () => {
  expect(await askForWebPage(refuse, { isInFront })).toBe(false);
  vi.advanceTimersByTime(2900);
  expect(await askForWebPage(refuse, { isInFront })).toBeUndefined();
  expect(await askForWebPage(async () => true, { isInFront, isTrusted: true })).toBe(true);
  vi.advanceTimersByTime(200);
  await askForWebPage(refuse, { isInFront });
  expect(refuse).toHaveBeenCalledTimes(2);
});

it("shows one question of web pages at a time, and none of a covered page", async () => {
  expect(await askForWebPage(refuse, { isInFront: false })).toBeUndefined();
  let answer = (_agrees: boolean) => {};
  const open = askForWebPage(() => new Promise((resolve) => (answer = resolve)), { isInFront });
  expect(await askForWebPage(refuse, { isInFront, isTrusted: true })).toBeUndefined();
  answer(true);
  expect(await open).toBe(true);
  expect(refuse).not.toHaveBeenCalled();
  expect(await askForWebPage(refuse, { isInFront })).toBe(false);
});
