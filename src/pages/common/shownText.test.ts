import { mount } from "@vue/test-utils";
import { expect, test, vi } from "vitest";
import { nextTick } from "vue";
import { hideToast, messages, showToast } from "@/kit";
import LoadFailure from "./lists/LoadFailure.vue";

const TEXT = "网络异常，请检查网络后重试";

test.each([
  ["hides a toast that repeats a text which appears at the same time", { isCovered: false, ms: 300 }, ""],
  ["shows a toast if another page covers the same text", { isCovered: true, ms: 300 }, TEXT],
  ["shows a toast about a later failure with the same text", { isCovered: false, ms: 5000 }, TEXT],
])("%s", async (_, { isCovered, ms }, shown) => {
  vi.useFakeTimers();
  const failure = mount(LoadFailure, { props: { text: TEXT } });
  const { ownerDocument: screen } = failure.element as Element;
  screen.elementFromPoint = () => (isCovered ? screen.body : (failure.element as Element));
  vi.advanceTimersByTime(ms);
  showToast(TEXT);
  await nextTick();
  expect(messages.toast).toBe(shown);
  failure.unmount();
  hideToast();
});
