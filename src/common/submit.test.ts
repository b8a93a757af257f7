import { beforeEach, expect, test, vi } from "vitest";
import { useSubmit, type Attempt, type Journal } from "./submit";

const fake = vi.hoisted(() => ({
  toast: vi.fn(),
  showModal: vi.fn(),
  showAgain: vi.fn(),
  isConnected: true,
  isOnTop: true,
  messages: { toast: "" },
}));
vi.mock("@/kit", async () => ({
  ...(await import("@/kit/failure")),
  ...(await import("@/kit/timing")),
  phone: { network: { type: async () => ({ isConnected: fake.isConnected }) } },
  useIsCurrentPage: () => () => fake.isOnTop,
  showAgain: fake.showAgain,
  withLoadingMask: (_title: string, work: () => unknown) => work(),
  messages: fake.messages,
  showModal: fake.showModal,
  reportProgramError: () => {},
}));
vi.mock("./utils/messages", () => fake);

const broken = { isNetworkFailure: true, noResponse: true, errMsg: "request:fail network error" };
const late = { ...broken, errMsg: "request:fail timeout" };
const refused = { success: false, msg: "该订单已取消" };

beforeEach(() => {
  vi.restoreAllMocks();
  vi.resetAllMocks();
  Object.assign(fake, { isConnected: true, isOnTop: true });
});

/** What each try ends with; nothing is an answer. The last field is what the server says when it is asked. */
test.each([
  ["a lost answer is asked for again where that does no harm", [broken], undefined, 2, "提交成功"],
  ["without a line it says so", [broken, broken], undefined, 2, "网络异常，请检查网络后重试"],
  ["nobody waits for two time-outs", [late], undefined, 1, "网络连接超时，请检查网络后重试"],
  ["a refusal is final", [refused], undefined, 1, "该订单已取消"],
  ["a step that was taken does not go out again", [broken], true, 1, "提交成功"],
  ["nor one that was not, by itself", [broken], false, 1, "网络异常，请检查网络后重试"],
])("%s", async (_, failures, happened, tries, message) => {
  const send = vi.fn(async () => {
    const failure = failures[send.mock.calls.length - 1];
    if (failure) throw failure;
  });
  const wasReceived = happened === undefined ? undefined : async () => happened;
  const { submit } = useSubmit({ send, wasReceived, done: "提交成功" });
  expect(await submit()).toBe(message === "提交成功");
  expect(send).toHaveBeenCalledTimes(tries);
  expect(fake.toast.mock.calls).toEqual([[message]]);
});

test("without a network nothing has left the phone, and nobody is asked about it", async () => {
  fake.isConnected = false;
  const wasReceived = vi.fn();
  const { submit } = useSubmit({ send: () => Promise.reject(broken), wasReceived });
  expect(await submit()).toBe(false);
  expect(wasReceived).not.toHaveBeenCalled();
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
    wasReceived: async (fee, known) => (await read()).slice(known ?? 0).includes(fee),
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

const down = { statusCode: 500, isNetworkFailure: false };
const busy = { success: false, msg: "系统繁忙" };

/**
 * A wallet of 100 yuan. `answers` says for each request in turn what happens to it: "ok", "lost" (the server acts, the
 * answer is lost) or a failure. The requests are: the list of withdrawals, a withdrawal, and the list again.
 */
function wallet({
  answers = [] as unknown[],
  journal = undefined as Journal<[number], number> | undefined,
  before = () => true,
}) {
  const withdrawals: number[] = [];
  const answer = <Value>(act: () => Value) => {
    const outcome = answers.shift() ?? "ok";
    if (outcome !== "ok" && outcome !== "lost") return Promise.reject(outcome);
    const value = act();
    return outcome === "lost" ? Promise.reject(late) : Promise.resolve(value);
  };
  const list = () => answer(() => [...withdrawals]);
  const page = () =>
    useSubmit({
      before: (_amount: number) => before(),
      needsKnown: true,
      known: async () => (await list()).length,
      send: (amount) => answer(() => withdrawals.push(amount)),
      wasReceived: async (amount, known) =>
        known === undefined ? undefined : (await list()).slice(known).includes(amount),
      whereToLook: "提现记录",
      done: "提现成功",
      journal,
    });
  return { withdrawals, answers, page };
}

const UNSURE = "网络异常，暂时无法确认是否提交成功，请稍后查看";
const RUNNING = "上次的提交可能仍在处理，请一分钟后再试";

test.each([
  ["the list before it fails: nothing is sent", [down], [], "服务暂时不可用，请稍后重试"],
  ["the list before it is refused: nothing is sent", [busy], [], "系统繁忙"],
  ["the answer is lost", ["ok", "lost"], [60], "提现成功"],
  ["the answer and the look-up are lost", ["ok", "lost", late], [60], UNSURE],
  ["the look-up is refused, not the withdrawal", ["ok", "lost", busy], [60], UNSURE],
  ["the servers fail before they act", ["ok", down], [], "服务暂时不可用，请稍后重试"],
])("moves money once: %s", async (_, answers, taken, message) => {
  const { page, withdrawals } = wallet({ answers });
  await page().submit(60);
  expect(withdrawals).toEqual(taken);
  expect(fake.toast.mock.calls).toEqual([[message]]);
});

test.each([
  ["and it has arrived: nothing is sent", ["ok", "lost", late, "ok"], 5, [60], "提现成功"],
  ["and the look-up fails again: nothing is sent", ["ok", "lost", late, busy], 90, [60], UNSURE],
  ["and it has not arrived yet: nothing is sent", ["ok", late, late, "ok"], 5, [], RUNNING],
  ["and it has not arrived after a minute: it is sent again", ["ok", late, late, "ok"], 90, [60], "提现成功"],
  ["and a slow server took it after the first look-up", ["ok", late, "ok", "slow"], 5, [60], "提现成功"],
])("asks at the second tap about the first attempt, %s", async (_, answers, seconds, taken, message) => {
  const { page, withdrawals, answers: left } = wallet({ answers });
  const { submit } = page();
  await submit(60);
  if (left[0] === "slow") {
    withdrawals.push(60);
    left.shift();
  }
  const now = Date.now();
  vi.spyOn(Date, "now").mockReturnValue(now + seconds * 1000);
  await submit(60);
  expect(withdrawals).toEqual(taken);
  expect(fake.toast).toHaveBeenLastCalledWith(message);
});

test("reports an earlier attempt that has arrived, though the amounts have changed with it", async () => {
  const before = vi.fn(() => true);
  const { page, withdrawals } = wallet({ answers: ["ok", "lost", busy], before });
  const { submit } = page();
  await submit(60);
  before.mockReturnValue(false);
  expect(await submit(60)).toBe(true);
  expect(withdrawals).toEqual([60]);
  expect(fake.toast).toHaveBeenLastCalledWith("提现成功");
});

/** What the phone stores of an attempt, readable after `delay`. */
function memory(attempt?: Attempt<[number], number>) {
  let stored = attempt;
  let isReady = () => {};
  const ready = new Promise<void>((resolve) => (isReady = resolve));
  return {
    isReady,
    stored: () => stored,
    journal: {
      read: async () => (await ready, stored),
      write: (given?: Attempt<[number], number>) => void (stored = given),
    },
  };
}

test.each([
  ["has arrived", [60], 0, "ok", [60], true],
  ["has not arrived", [], 0, "ok", [60], true],
  ["cannot be looked up", [60], 0, late, [60], false],
  ["cannot be told, and the engineer wants to look first", [60], undefined, "ok", [60], false],
])(
  "after an app restart, a tap waits for the earlier attempt that %s",
  async (_, before, known, answer, taken, success) => {
    const { journal, isReady, stored } = memory({ args: [60], known });
    const { page, withdrawals, answers } = wallet({ journal, answers: [answer, answer] });
    withdrawals.push(...before);
    fake.showModal.mockResolvedValue({ confirm: false });
    const { submit } = page();
    const tap = submit(60);
    isReady();
    expect(await tap).toBe(success);
    expect(withdrawals).toEqual(taken);
    expect(Boolean(stored())).toBe(!success);
    answers.length = 0;
    fake.showModal.mockResolvedValue({ confirm: true });
    if (known === undefined) await submit(60);
    expect(withdrawals).toEqual(known === undefined ? [60, 60] : taken);
  },
);

test("loads the page again after a refusal, not after a network failure", async () => {
  const send = vi
    .fn(async () => {})
    .mockRejectedValueOnce(late)
    .mockRejectedValueOnce(refused);
  const { submit } = useSubmit({ send });
  await submit();
  expect(fake.showAgain).not.toHaveBeenCalled();
  await submit();
  expect(fake.showAgain).toHaveBeenCalledOnce();
});

test("says nothing to an engineer who has left the page before a question was answered", async () => {
  const { submit } = useSubmit({ send: async () => void (fake.isOnTop = false), next: vi.fn(), done: "" });
  expect(await submit()).toBe(true);
  await new Promise((resolve) => setTimeout(resolve));
  expect(fake.toast).not.toHaveBeenCalled();
});

test("tells an engineer who has left the page that it was saved", async () => {
  const next = vi.fn();
  const { submit } = useSubmit({ loading: "保存中", send: async () => void (fake.isOnTop = false), next });
  await submit();
  expect(next).not.toHaveBeenCalled();
  await vi.waitFor(() => expect(fake.toast).toHaveBeenCalledExactlyOnceWith("保存成功"));
});

test("the tap itself is nothing that is sent", async () => {
  const send = vi.fn(async () => {});
  const { submit } = useSubmit({ send });
  await Reflect.apply(submit, undefined, [new Event("click")]);
  expect(send).toHaveBeenCalledExactlyOnceWith();
});
