import { effectScope } from "vue";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { usePaymentWatch } from "./transfer";

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

const MINUTE = 60_000;

function watch(hasPaid: () => Promise<boolean>) {
  const callbacks = { paid: vi.fn(), renew: vi.fn() };
  const scope = effectScope();
  const asked = vi.fn(hasPaid);
  const watched = scope.run(() => usePaymentWatch({ hasPaid: asked, ...callbacks }));
  return { ...callbacks, asked, start: () => watched?.start(), leave: () => scope.stop() };
}

test("checks an unpaid code for ten minutes and then renews it", async () => {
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

test("reports a payment only once despite late answers, and not after the page was left", async () => {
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
