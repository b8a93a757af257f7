import { mount } from "@vue/test-utils";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { h, reactive } from "vue";
import { messages } from "@/kit/messages";
import CSetPassword from "./CSetPassword.vue";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** Opens a keypad in a page that answers every password with `refusal`. */
async function openKeypad(type: "verify" | "set", refusal = "") {
  const given: string[] = [];
  const state = reactive({ show: false, wrongStr: "" });
  const page = mount(() =>
    h(CSetPassword, {
      ...state,
      type,
      "onUpdate:show": (show) => (state.show = show),
      "onUpdate:wrongStr": (text) => (state.wrongStr = text),
      onSuccessCallback(password) {
        given.push(password);
        setTimeout(() => (state.wrongStr = refusal), 50);
      },
    }),
  );
  state.show = true;
  await vi.advanceTimersByTimeAsync(1);

  async function press(keys: string) {
    for (const key of keys) {
      const name = key === "<" ? "删除" : key === "x" ? "关闭" : key;
      await page
        .findAll("button")
        .find((one) => [one.text(), one.attributes("aria-label")].includes(name))
        ?.trigger("click");
    }
    await vi.advanceTimersByTimeAsync(400);
  }
  return { press, given, state, page };
}

test("accepts a new password after two equal entries; after a mismatch both are entered again", async () => {
  const { press, given, page } = await openKeypad("set");
  await press("111111");
  await press("222222");
  expect(messages.toast).toBe("两次输入的密码不一致，请重新输入");
  expect(page.text()).toContain("请您设置密码");
  await press("<10<234560");
  expect(page.text()).toContain("请再次输入，以确认密码");
  expect(given).toEqual([]);
  await press("123456");
  expect(given).toEqual(["123456"]);
});

test("a refused password can be entered again at once, also after the same refusal", async () => {
  const { press, given, state, page } = await openKeypad("verify", "密码错误");
  for (const password of ["111111", "222222", "333333"]) {
    await press(password);
    expect(given.at(-1)).toBe(password);
    expect(page.text()).toContain("密码错误");
  }
  await vi.advanceTimersByTimeAsync(2500);
  expect(state.wrongStr).toBe("");
});

test("a keypad that is closed right after the sixth digit emits no password", async () => {
  const { press, given, state } = await openKeypad("verify");
  await press("123456x");
  expect(given).toEqual([]);
  expect(state.show).toBe(false);
});
