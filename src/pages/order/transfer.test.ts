import { effectScope } from "vue";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { usePaymentWatch } from "./transfer";

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

const MINUTE = 60_000;

function watch(hasPaid: () => Promise<boolean>) {
  const told = { paid: vi.fn(), renew: vi.fn() };
  const scope = effectScope();
  const asked = vi.fn(hasPaid);
  const watched = scope.run(() => usePaymentWatch({ hasPaid: asked, ...told }));
  return { ...told, asked, start: () => watched?.start(), leave: () => scope.stop() };
}

test("a code that nobody pays is checked for ten minutes and then renewed", async () => {
  const { asked, renew, paid, start } = watch(() => Promise.reject(new Error("no network")));
  renew.mockImplementation(start);
  start();
  await vi.advanceTimersByTimeAsync(10 * MINUTE);
  expect(renew).toHaveBeenCalledOnce();
  expect(Math.abs(asked.mock.calls.length - 600)).toBeLessThanOrEqual(1);
  await vi.advanceTimersByTimeAsync(10 * MINUTE);
  expect(renew).toHaveBeenCalledTimes(2);
  expect(paid).not.toHaveBeenCalled();
});

test("late answers tell of one payment once, and not after the page was left", async () => {
  const slow = () => new Promise<boolean>((resolve) => setTimeout(() => resolve(true), 3500));
  const seen = watch(slow);
  const left = watch(slow);
  seen.start();
  left.start();
  await vi.advanceTimersByTimeAsync(2500);
  left.leave();
  await vi.advanceTimersByTimeAsync(30 * MINUTE);
  expect(seen.paid).toHaveBeenCalledOnce();
  expect(seen.renew).not.toHaveBeenCalled();
  expect(left.paid).not.toHaveBeenCalled();
});
