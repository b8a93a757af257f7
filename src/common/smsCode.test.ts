import { beforeEach, expect, test, vi } from "vitest";
import { effectScope } from "vue";
import { useSmsCode } from "./smsCode";
import { showFailure } from "./showFailure";

const toast = vi.hoisted(() => vi.fn());
vi.mock("./utils/messages", () => ({ toast }));

const solved = { id: "K", answer: "7" };
const openCaptcha = vi.fn();
const send = vi.fn();

beforeEach(() => {
  vi.resetAllMocks();
  vi.useFakeTimers();
  return () => vi.useRealTimers();
});

function button(mobile: string) {
  const scope = effectScope();
  const code = scope.run(() => useSmsCode({ mobile: () => mobile, openCaptcha, send }));
  if (!code) throw new Error("no scope");
  return code;
}

test("sends one SMS code a minute, each after a new picture captcha", async () => {
  const { tips, getCaptcha, getCode } = button("13800000001");
  expect(tips.value).toBe("验证码");
  getCaptcha();
  await getCode(solved);
  expect(send).toHaveBeenCalledWith({ mobile: "13800000001", captchaKey: "K", captchaVal: "7" });

  // The phone sleeps for most of the minute, which stops timers but not the clock.
  vi.setSystemTime(Date.now() + 58_000);
  vi.advanceTimersByTime(1000);
  expect(tips.value).toBe("1秒后重发");
  getCaptcha();
  expect(openCaptcha).toHaveBeenCalledTimes(1);

  vi.advanceTimersByTime(1000);
  expect(tips.value).toBe("重新获取");
  getCaptcha();
  expect(openCaptcha).toHaveBeenCalledTimes(2);
});

test.each([
  ["1380000000", "请输入正确的手机号码", 0],
  ["12345678901", "手机号格式不正确", 1],
])("refuses the mobile number %s: %s", async (mobile, told, pictures) => {
  const { getCaptcha, getCode } = button(mobile);
  getCaptcha();
  if (pictures) await getCode(solved);
  expect(openCaptcha).toHaveBeenCalledTimes(pictures);
  expect(toast).toHaveBeenCalledWith(told);
  expect(send).not.toHaveBeenCalled();
});

test("keeps the button ready after a refused request", async () => {
  send.mockRejectedValue({ success: false, msg: "图形验证码错误" });
  const { tips, getCode } = button("13800000001");
  await getCode(solved);
  expect(toast).toHaveBeenCalledWith("图形验证码错误");
  expect(tips.value).toBe("验证码");
});

test.each([
  ["验证码已失效，请重新获取", "重新获取"],
  ["验证码错误，请重新输入", "60秒后重发"],
])("after the failure %j the button shows %j", async (msg, text) => {
  const { tips, getCode } = button("13800000001");
  await getCode(solved);
  showFailure({ success: false, msg });
  expect(tips.value).toBe(text);
});
