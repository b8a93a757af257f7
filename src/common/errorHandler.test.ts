import { beforeAll, beforeEach, expect, test, vi } from "vitest";
import { $apis } from "@/apis";
import { failureText } from "@/apis/failureText";
import { asReported } from "@/apis/reportedFailure";
import { CODE_LOST, Failure, reportProgramError } from "@/kit";
import { errorHandler, logProgramErrors } from "./errorHandler";

vi.mock("@/apis", () => ({ $apis: { staticError: vi.fn().mockResolvedValue({}) } }));
const showToast = vi.hoisted(() => vi.fn());
vi.mock("@/kit/messages", async (original) => ({ ...(await original<object>()), showToast }));
vi.mock("@/kit/pages", async (original) => ({
  ...(await original<object>()),
  getCurrentPages: () => [{ route: "pages/order/task", options: {} }],
}));

beforeAll(() => {
  logProgramErrors();
  vi.stubGlobal("reportError", (error: unknown) => {
    window.dispatchEvent(Object.assign(new Event("error"), { error }));
  });
});
beforeEach(() => void vi.mocked($apis.staticError).mockClear());

function rejectUncaught(reason: unknown): Event {
  const event = Object.assign(new Event("unhandledrejection", { cancelable: true }), { reason });
  window.dispatchEvent(event);
  return event;
}

test("logs a program error once, however often it is reported, without secrets", () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  const error = new TypeError("no price in https://x/?token=s3cret");
  expect(failureText(error)).toBe("页面出错了，请返回重试");
  reportProgramError(error);
  rejectUncaught(error);
  errorHandler(error, {} as never);

  expect($apis.staticError).toHaveBeenCalledTimes(1);
  const [{ msg }] = vi.mocked($apis.staticError).mock.lastCall ?? [{ msg: "{}" }];
  expect(JSON.parse(msg)).toMatchObject({ path: "/pages/order/task", errorMsg: "no price in https://x/" });
  expect(msg).not.toContain("s3cret");
});

test("shows an uncaught refusal once", () => {
  vi.useFakeTimers();
  const refusal = asReported({ success: false, msg: "满了" }, "unshown");
  rejectUncaught(refusal);
  errorHandler(refusal, null);
  rejectUncaught(asReported({ success: false, msg: "已由页面显示" }));
  vi.runAllTimers();
  expect(showToast.mock.calls.map(([text]) => text)).toEqual(["满了"]);
  vi.useRealTimers();
});

test.each([
  ["the phone", new Failure("scanCode:fail cancel"), false],
  ["a dialog's download", new Failure(CODE_LOST), true],
  ["the servers", asReported({ success: false, msg: "满了" }), true],
])("does not log a failure of %s as a program error", (_, failure, isSilent) => {
  reportProgramError(failure);
  expect(rejectUncaught(failure).defaultPrevented).toBe(isSilent);
  expect($apis.staticError).not.toHaveBeenCalled();
});
