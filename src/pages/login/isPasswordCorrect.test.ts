import { expect, test, vi } from "vitest";
import { $apis } from "@/apis";
import { isPasswordCorrect } from "./isPasswordCorrect";

vi.mock("@/apis", () => ({ $apis: { login: vi.fn() } }));

const refusal = (msg: string, errorCode?: number) => ({ success: false, msg, errorCode });

test.each([
  { failure: refusal("手机号或密码错误"), known: false },
  { failure: refusal("该手机号尚未注册，请先注册"), known: false },
  { failure: refusal("", 101), known: false },
  { failure: refusal("密码错误次数过多，请15分钟后再试或找回密码"), known: undefined },
  { failure: refusal("系统繁忙，请稍后再试"), known: undefined },
  { failure: refusal("账号已停用"), known: undefined },
])("only an answer about the password proves that it is wrong: $failure.msg", async ({ failure, known }) => {
  vi.mocked($apis.login).mockRejectedValue(failure);
  expect(await isPasswordCorrect("13800000001", "new")).toBe(known);
});

test("a password is not called wrong while the servers cannot be reached", async () => {
  const failure = { isNetworkFailure: true, errMsg: "request:fail" };
  vi.mocked($apis.login).mockRejectedValue(failure);
  await expect(isPasswordCorrect("13800000001", "new")).rejects.toBe(failure);
});
