/*
 * Mounts the component with a fake clock and checks its text before any amount is set and after
 * each change of the amount.
 */
import { mount } from "@vue/test-utils";
import { expect, test, vi } from "vitest";
import CountUp from "./CountUp.vue";

test("shows a dash until the amount is known, and finally the exact amount", async () => {
  vi.useFakeTimers();
  const figure = mount(CountUp);
  expect(figure.text()).toBe("-");
  for (const [amount, shown] of [
    [1234.5, "1234.50"],
    ["0", "0.00"],
  ] as const) {
    await figure.setProps({ amount });
    // By 1100 ms after a change the exact amount must show, with two decimals.
    await vi.advanceTimersByTimeAsync(1100);
    expect(figure.text()).toBe(shown);
  }
  vi.useRealTimers();
});
