/*
 * Drives the tax estimate with a fake clock and hand-controlled answers, to pin when requests are
 * sent and which answers count. The steps build on each other, so their order matters.
 */
import { expect, test, vi } from "vitest";
import { effectScope, nextTick, ref } from "vue";
import { useTaxEstimate } from "./taxEstimate";

test("requests the tax once typing stops, and ignores late answers for older amounts", async () => {
  vi.useFakeTimers();
  const answers: Record<string, (tax: number) => void> = {};
  // Each promise stays pending and its `resolve` is kept under the amount, so the test can answer
  // requests late.
  const ask = vi.fn((money: string) => new Promise<number>((resolve) => (answers[money] = resolve)));
  const taxable = ref("");
  const scope = effectScope();
  const estimate = scope.run(() => useTaxEstimate(() => taxable.value, ask));
  const type = async (money: string, ms: number) => {
    taxable.value = money;
    // The watcher must run and start its timer before the clock moves on.
    await nextTick();
    await vi.advanceTimersByTimeAsync(ms);
  };
  const shown = () => [estimate?.tax.value, estimate?.isCalculating.value];

  // 700 ms is less than the pause of 800 ms, so 1.00 is never requested.
  await type("1.00", 700);
  expect(shown()).toEqual([0, true]);
  await type("10.00", 800);
  await type("100.00", 800);
  expect(ask.mock.calls).toEqual([["10.00"], ["100.00"]]);

  // The amount has changed since, so this answer is dropped and the calculation still counts as
  // running.
  answers["10.00"]?.(1);
  await nextTick();
  expect(shown()).toEqual([0, true]);
  answers["100.00"]?.(6);
  await vi.advanceTimersByTimeAsync(0);
  expect(shown()).toEqual([6, false]);

  // A failed request leaves the tax undefined, not 0, so that an unknown tax can't pass for no
  // tax.
  ask.mockRejectedValueOnce({ isNetworkFailure: true });
  await type("50.00", 800);
  expect(shown()).toEqual([undefined, false]);
  await type("0.00", 800);
  expect(shown()).toEqual([0, false]);
  scope.stop();
  vi.useRealTimers();
});
