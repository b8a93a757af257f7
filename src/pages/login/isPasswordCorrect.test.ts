/*
 * Checks how a failed sign-in turns into false, undefined or a rejection; `login` is mocked so
 * that each test chooses the failure.
 */
import { expect, test, vi } from "vitest";
import { $apis } from "@/apis";
import { isPasswordCorrect } from "./isPasswordCorrect";

vi.mock("@/apis", () => ({ $apis: { login: vi.fn() } }));

const refusal = (msg: string, errorCode?: number) => ({ success: false, msg, errorCode });

// The third refusal has no text, so its code alone decides. The fourth contains 密码错误, but 次数过多
// follows directly, which the pattern's lookahead excludes, so the result is undefined.
test.each([
  { failure: refusal("手机号或密码错误"), isCorrect: false },
  { failure: refusal("该手机号尚未注册，请先注册"), isCorrect: false },
  { failure: refusal("", 101), isCorrect: false },
  { failure: refusal("密码错误次数过多，请15分钟后再试或找回密码"), isCorrect: undefined },
  { failure: refusal("系统繁忙，请稍后再试"), isCorrect: undefined },
  { failure: refusal("账号已停用"), isCorrect: undefined },
])("calls a password wrong only if the refusal says so: $failure.msg", async ({ failure, isCorrect }) => {
  vi.mocked($apis.login).mockRejectedValue(failure);
  expect(await isPasswordCorrect("13800000001", "new")).toBe(isCorrect);
});

test("rejects while the servers cannot be reached", async () => {
  const failure = { isNetworkFailure: true, errMsg: "request:fail" };
  vi.mocked($apis.login).mockRejectedValue(failure);
  // `toBe` demands the very same object, so the failure must be rethrown unwrapped.
  await expect(isPasswordCorrect("13800000001", "new")).rejects.toBe(failure);
});
