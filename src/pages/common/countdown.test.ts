import { mount } from "@vue/test-utils";
import { afterEach, expect, test, vi } from "vitest";
import CountdownText from "./CountdownText.vue";

afterEach(() => vi.useRealTimers());

test("countdowns share one timer, stop at zero, start again for another order and never gain time", async () => {
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval", "Date"] });
  const show = (record: { left: number }) =>
    mount(CountdownText, { props: { record, seconds: record.left } });

  const order = { left: 2 };
  const card = show(order);
  const other = show({ left: 90061 });
  expect([card.text(), other.text()]).toEqual(["00:00:02", "1-01:01:01"]);
  expect(vi.getTimerCount()).toBe(1);

  await vi.advanceTimersByTimeAsync(1000);
  const renderedAgain = show(order);
  expect([card.text(), renderedAgain.text()]).toEqual(["00:00:01", "00:00:01"]);
  vi.setSystemTime(Date.now() - 3_600_000);
  await vi.advanceTimersByTimeAsync(1000);
  expect(other.text()).toBe("1-01:01:00");
  await vi.advanceTimersByTimeAsync(5000);
  expect(card.text()).toBe("00:00:00");

  await card.setProps({ record: { left: 2 } });
  expect(card.text()).toBe("00:00:02");

  [card, other, renderedAgain].forEach((one) => one.unmount());
  expect(vi.getTimerCount()).toBe(0);
});
