import { beforeEach, expect, test, vi } from "vitest";
import { useSubmit } from "./submit";

const fake = vi.hoisted(() => ({ toast: vi.fn() }));
vi.mock("@/kit", async () => ({
  ...(await import("@/kit/failure")),
  ...(await import("@/kit/timing")),
  useIsOnTop: () => () => true,
  showLoading: () => {},
  hideLoading: () => {},
  reportProgramError: () => {},
}));
vi.mock("./utils/messages", () => fake);

const broken = { isNetworkFailure: true, noResponse: true, errMsg: "request:fail network error" };
const late = { ...broken, errMsg: "request:fail timeout" };
const refused = { success: false, msg: "该订单已取消" };

beforeEach(() => fake.toast.mockClear());

/** What each try ends with; nothing is an answer. The last field is what the server says when it is asked. */
test.each([
  ["a lost answer is asked for again where that does no harm", [broken], undefined, 2, "提交成功"],
  ["without a line it says so", [broken, broken], undefined, 2, "网络异常，请检查网络后重试"],
  ["nobody waits for two time-outs", [late], undefined, 1, "网络连接超时，请检查网络后重试"],
  ["a refusal is final", [refused], undefined, 1, "该订单已取消"],
  ["a step that was taken does not go out again", [broken], true, 1, "提交成功"],
  ["nor one that was not, by itself", [broken], false, 1, "网络异常，请检查网络后重试"],
])("%s", async (_, failures, happened, tries, words) => {
  const send = vi.fn(async () => {
    const failure = failures[send.mock.calls.length - 1];
    if (failure) throw failure;
  });
  const hasHappened = happened === undefined ? undefined : async () => happened;
  const { submit } = useSubmit({ send, hasHappened, done: "提交成功" });
  expect(await submit()).toBe(words === "提交成功");
  expect(send).toHaveBeenCalledTimes(tries);
  expect(fake.toast.mock.calls).toEqual([[words]]);
});
