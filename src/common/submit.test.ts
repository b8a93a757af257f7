import { beforeEach, expect, test, vi } from "vitest";
import { useSubmit } from "./submit";

const fake = vi.hoisted(() => ({ toast: vi.fn(), showModal: vi.fn(), isConnected: true }));
vi.mock("@/kit", async () => ({
  ...(await import("@/kit/failure")),
  ...(await import("@/kit/timing")),
  phone: { network: { type: async () => ({ isConnected: fake.isConnected }) } },
  useIsOnTop: () => () => true,
  maskWhile: (_title: string, work: () => unknown) => work(),
  showModal: fake.showModal,
  reportProgramError: () => {},
}));
vi.mock("./utils/messages", () => fake);

const broken = { isNetworkFailure: true, noResponse: true, errMsg: "request:fail network error" };
const late = { ...broken, errMsg: "request:fail timeout" };
const refused = { success: false, msg: "该订单已取消" };

beforeEach(() => {
  fake.toast.mockClear();
  fake.showModal.mockClear();
  fake.isConnected = true;
});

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

test("without a network nothing has left the phone, and nobody is asked about it", async () => {
  fake.isConnected = false;
  const hasHappened = vi.fn();
  const { submit } = useSubmit({ send: () => Promise.reject(broken), hasHappened });
  expect(await submit()).toBe(false);
  expect(hasHappened).not.toHaveBeenCalled();
  expect(fake.toast.mock.calls).toEqual([["当前没有网络，内容还没有提交，请联网后重试"]]);
});

/** The servers keep fees; the answer to the first one is lost, and for a moment so is everything else. */
function feeServer({ arrives }: { arrives: boolean }) {
  const fees = [5];
  let isDown = false;
  let tries = 0;
  const read = async () => (isDown ? Promise.reject(broken) : [...fees]);
  const after = vi.fn();
  const { submit } = useSubmit({
    known: async (_fee: number) => (await read()).length,
    async send(fee) {
      tries += 1;
      isDown = tries === 1;
      if (!isDown || arrives) fees.push(fee);
      if (isDown) throw broken;
    },
    hasHappened: async (fee, known) => (await read()).slice(known ?? 0).includes(fee),
    after,
  });
  return { fees, after, submit, comeBack: () => (isDown = false) };
}

test.each([
  ["arrived answers for itself, not for the changed one", true, [5, 10], 10],
  ["did not arrive leaves the way free, whatever equal record was there before", false, [5, 5], 5],
])("an earlier try that %s", async (_, arrives, held, told) => {
  const { fees, after, submit, comeBack } = feeServer({ arrives });
  expect(await submit(arrives ? 10 : 5)).toBe(false);
  expect(fake.toast).toHaveBeenLastCalledWith(expect.stringContaining("暂时无法确认"));
  comeBack();
  expect(await submit(arrives ? 20 : 5)).toBe(true);
  expect(fees).toEqual(held);
  expect(after).toHaveBeenCalledExactlyOnceWith(undefined, told);
  expect(fake.showModal).toHaveBeenCalledTimes(arrives ? 1 : 0);
});

test("nothing goes out while the line keeps back what is there before", async () => {
  const known = vi.fn(async () => 1).mockRejectedValueOnce(late);
  const send = vi.fn(async () => {});
  const { submit } = useSubmit({ known, send, hasHappened: async () => undefined });
  expect(await submit()).toBe(false);
  expect(send).not.toHaveBeenCalled();
  expect(await submit()).toBe(true);
});

test("a try of which nobody can tell any more does not bar the next opening of its page", async () => {
  const send = vi.fn(async () => {});
  const hasHappened = async (known?: number) => (known === undefined ? undefined : true);
  const { resume, submit } = useSubmit({ known: async () => 1, send, hasHappened });
  expect(await resume({ args: [] })).toBe(undefined);
  expect(await submit()).toBe(true);
  expect(send).toHaveBeenCalledOnce();
});

test("the tap itself is nothing that is sent", async () => {
  const send = vi.fn(async () => {});
  const { submit } = useSubmit({ send });
  await Reflect.apply(submit, undefined, [new Event("click")]);
  expect(send).toHaveBeenCalledExactlyOnceWith();
});
