import { beforeEach, expect, test, vi } from "vitest";
import { markAsAnswerToRepeat } from "@/apis/failureText";
import { useSubmit, type Attempt, type Journal } from "./submit";

const fake = vi.hoisted(() => ({
  toast: vi.fn(),
  showModal: vi.fn(),
  showAgain: vi.fn(),
  isConnected: true,
  isCurrentPage: true,
  onceCurrent: vi.fn(),
  messages: { toast: "" },
}));
vi.mock("@/kit", async () => ({
  ...(await import("@/kit/failure")),
  ...(await import("@/kit/timing")),
  phone: { network: { type: async () => ({ isConnected: fake.isConnected }) } },
  useIsCurrentPage: () => () => fake.isCurrentPage,
  useOnceCurrent: () => fake.onceCurrent,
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

const NOTHING_SENT = "网络异常，内容还没有提交，请检查网络后重试";

beforeEach(() => {
  vi.restoreAllMocks();
  vi.resetAllMocks();
  Object.assign(fake, { isConnected: true, isCurrentPage: true });
});

// `failures` are the results of each try (undefined: it succeeds), `happened` is what the servers say when they are
// asked whether the step has arrived.
test.each([
  ["sends a step again after a lost answer if a repeat does no harm", [broken], undefined, 2, "提交成功"],
  [
    "shows a network failure if the second try fails too",
    [broken, broken],
    undefined,
    2,
    "网络异常，请检查网络后重试",
  ],
  ["does not try again after a time-out", [late], undefined, 1, "网络连接超时，请检查网络后重试"],
  ["does not try again after a refusal", [refused], undefined, 1, "该订单已取消"],
  ["does not send a step again that has arrived", [broken], true, 1, "提交成功"],
  [
    "does not send a step again by itself that has not arrived",
    [broken],
    false,
    1,
    "网络异常，请检查网络后重试",
  ],
])("%s", async (_, failures, happened, tries, message) => {
  const send = vi.fn(async () => {
    const failure = failures[send.mock.calls.length - 1];
    if (failure) throw failure;
  });
  const isInPlace = happened === undefined ? undefined : async () => happened;
  const { submit } = useSubmit({ send, isInPlace, done: "提交成功" });
  expect(await submit()).toBe(message === "提交成功");
  expect(send).toHaveBeenCalledTimes(tries);
  expect(fake.toast.mock.calls).toEqual([[message]]);
});

test.each([
  ["has arrived", true, "提交成功"],
  ["has not arrived", false, "该订单已取消"],
  ["can't be checked", undefined, "网络异常，暂时无法确认是否提交成功，请稍后查看"],
])("after the refusal of an automatic repeat, checks whether the step %s", async (_, happened, message) => {
  const refusal = { ...refused };
  markAsAnswerToRepeat(refusal);
  const { submit } = useSubmit({
    send: () => Promise.reject(refusal),
    isInPlace: async () => happened,
    done: "提交成功",
  });
  expect(await submit()).toBe(happened === true);
  expect(fake.toast.mock.calls).toEqual([[message]]);
});

test("reloads the page if the servers refuse to say what became of a step, but not if they can't be reached", async () => {
  const isInPlace = vi.fn().mockRejectedValueOnce(broken).mockRejectedValueOnce(refused);
  const { submit } = useSubmit({ send: () => Promise.reject(broken), isInPlace });
  await submit();
  expect(fake.showAgain).not.toHaveBeenCalled();
  await submit();
  expect(fake.showAgain).toHaveBeenCalledOnce();
});

test("deletes another address although the deletion of the first has an unknown result", async () => {
  const book = new Set(["A", "B"]);
  const answers = ["lost", "lost"];
  const answer = async () => (answers.shift() ? Promise.reject(late) : undefined);
  const { submit } = useSubmit({
    send: async (id: string) => (book.delete(id), answer()),
    isInPlace: async (id) => (await answer(), !book.has(id)),
    done: "删除成功",
  });
  expect(await submit("A")).toBe(false);
  expect(await submit("B")).toBe(true);
  expect([...book]).toEqual([]);
  expect(fake.toast).toHaveBeenLastCalledWith("删除成功");
});

// `isReachable` says whether requests work. Phones report no network in some that work.
test.each([
  ["says that nothing was sent if the servers can't be reached either", false, false, NOTHING_SENT],
  ["sends once if requests work all the same", true, true, "提交成功"],
])("on a phone that reports no network, %s", async (_, isReachable, isSent, message) => {
  fake.isConnected = false;
  const ask = async () => (isReachable ? false : Promise.reject(broken));
  const send = vi.fn(async () => {});
  const { submit } = useSubmit({ send, isInPlace: ask, done: "提交成功" });
  expect(await submit()).toBe(isSent);
  expect(send).toHaveBeenCalledTimes(isSent ? 1 : 0);
  expect(fake.toast.mock.calls).toEqual([[message]]);
});

/** A server with a list of fees. It loses the answer to the first new fee and then fails until `comeBack` is called. */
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
    wasReceived: async (fee, known) => (await read()).slice(known).includes(fee),
    after,
  });
  return { fees, after, submit, comeBack: () => (isDown = false) };
}

test.each([
  ["reports the earlier try that arrived, and does not send the changed fee", true, [5, 10], 10],
  ["sends the fee again that did not arrive, although an equal one existed before", false, [5, 5], 5],
])("after a lost answer, %s", async (_, arrives, held, told) => {
  const { fees, after, submit, comeBack } = feeServer({ arrives });
  expect(await submit(arrives ? 10 : 5)).toBe(false);
  expect(fake.toast).toHaveBeenLastCalledWith(expect.stringContaining("暂时无法确认"));
  comeBack();
  expect(await submit(arrives ? 20 : 5)).toBe(true);
  expect(fees).toEqual(held);
  expect(after).toHaveBeenCalledExactlyOnceWith(undefined, told);
  expect(fake.showModal).toHaveBeenCalledTimes(arrives ? 1 : 0);
});

test.each([
  ["keeps the form open for changes that have not been sent", true],
  ["leaves the form if nothing was changed", false],
])("after an earlier submission has turned out to have arrived, %s", async (_, hasChanges) => {
  const isInPlace = vi.fn().mockRejectedValueOnce(broken).mockResolvedValue(true);
  const [arrived, leave] = [vi.fn(() => hasChanges), vi.fn()];
  const { submit } = useSubmit({ send: () => Promise.reject(late), isInPlace, arrived, leave });
  expect(await submit()).toBe(false);
  expect(await submit()).toBe(!hasChanges);
  expect(arrived).toHaveBeenCalledOnce();
  expect(leave).toHaveBeenCalledTimes(hasChanges ? 0 : 1);
  expect(fake.showModal).toHaveBeenCalledTimes(hasChanges ? 1 : 0);
});

const down = { statusCode: 500, isNetworkFailure: false };
const busy = { success: false, msg: "系统繁忙" };

/**
 * A page that withdraws money. `answers` says what happens to each request: "ok", "lost" or "broken" (the server acts, but
 * the answer times out or the connection breaks), or a failure. The requests are the list of withdrawals, a withdrawal, and
 * the list again.
 */
function wallet({
  answers = [] as unknown[],
  journal = undefined as Journal<[number], number> | undefined,
  before = () => true,
}) {
  const withdrawals: number[] = [];
  const answer = <Value>(act: () => Value) => {
    const outcome = answers.shift() ?? "ok";
    const lost = { lost: late, broken }[outcome as string];
    if (outcome !== "ok" && !lost) return Promise.reject(outcome);
    const value = act();
    return lost ? Promise.reject(lost) : Promise.resolve(value);
  };
  const list = () => answer(() => [...withdrawals]);
  const page = () =>
    useSubmit({
      before,
      needsKnown: true,
      known: async () => (await list()).length,
      send: (amount: number) => answer(() => withdrawals.push(amount)),
      wasReceived: async (amount, known) => (await list()).slice(known).includes(amount),
      whereToLook: "提现记录",
      done: "提现成功",
      journal,
    });
  return { withdrawals, answers, page };
}

const UNSURE = "网络异常，暂时无法确认是否提交成功，请稍后查看";
const RUNNING = "上次的提交可能仍在处理，请一分钟后再试";

test.each([
  ["nothing is sent if the list of withdrawals fails", [down], [], "服务暂时不可用，请稍后重试"],
  ["nothing is sent if the list of withdrawals is refused", [busy], [], "系统繁忙"],
  ["nothing is sent if the list of withdrawals can't be reached", [broken], [], NOTHING_SENT],
  ["the answer is lost", ["ok", "lost"], [60], "提现成功"],
  ["the answer and the check afterwards are lost", ["ok", "lost", late], [60], UNSURE],
  ["the check is refused, not the withdrawal", ["ok", "lost", busy], [60], UNSURE],
  ["the servers fail before they act", ["ok", down], [], "服务暂时不可用，请稍后重试"],
])("moves money once: %s", async (_, answers, taken, message) => {
  const { page, withdrawals } = wallet({ answers });
  await page().submit(60);
  expect(withdrawals).toEqual(taken);
  expect(fake.toast.mock.calls).toEqual([[message]]);
});

test.each([
  ["it has arrived, so nothing is sent", ["ok", "lost", late, "ok"], 5, [60], "提现成功"],
  ["the check fails again, so nothing is sent", ["ok", "lost", late, busy], 90, [60], UNSURE],
  ["it has not arrived yet, so nothing is sent", ["ok", late, late, "ok"], 5, [], RUNNING],
  ["it has not arrived after a minute, so it is sent again", ["ok", late, late, "ok"], 90, [60], "提现成功"],
  ["a slow server took it after the first check", ["ok", late, "ok", "slow"], 5, [60], "提现成功"],
])("checks the first attempt at the second tap: %s", async (_, answers, seconds, taken, message) => {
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

test("withdraws once if the answer is lost on a phone that reports no network", async () => {
  fake.isConnected = false;
  const { page, withdrawals } = wallet({ answers: ["ok", "broken", broken] });
  const { submit } = page();
  await submit(40);
  expect(fake.toast).toHaveBeenLastCalledWith(UNSURE);
  expect(await submit(40)).toBe(true);
  expect(withdrawals).toEqual([40]);
});

test("reports an earlier attempt that has arrived, although the figures have changed since", async () => {
  const before = vi.fn(() => true);
  const { page, withdrawals } = wallet({ answers: ["ok", "lost", busy], before });
  const { submit } = page();
  await submit(60);
  before.mockReturnValue(false);
  expect(await submit(60)).toBe(true);
  expect(withdrawals).toEqual([60]);
  expect(fake.toast).toHaveBeenLastCalledWith("提现成功");
});

/** A journal on the phone, which can be read once `isReady` has been called. */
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
  ["has an unknown result, and the engineer wants to check first", [60], undefined, "ok", [60], false],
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

test("reloads the page after a refusal, not after a network failure", async () => {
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

test("shows no message after a query if the engineer has left the page", async () => {
  const { submit } = useSubmit({
    send: async () => void (fake.isCurrentPage = false),
    next: vi.fn(),
    done: "",
  });
  expect(await submit()).toBe(true);
  await new Promise((resolve) => setTimeout(resolve));
  expect(fake.toast).not.toHaveBeenCalled();
});

test("tells an engineer who has left the page that it was saved, and continues when they return", async () => {
  const next = vi.fn();
  const { submit } = useSubmit({
    loading: "保存中",
    send: async () => void (fake.isCurrentPage = false),
    next,
  });
  await submit();
  await vi.waitFor(() => expect(fake.toast).toHaveBeenCalledExactlyOnceWith("保存成功"));
  expect(next).not.toHaveBeenCalled();
  fake.onceCurrent.mock.lastCall?.[0]();
  expect(next).toHaveBeenCalledOnce();
});

test("does not pass the click event to `send`", async () => {
  const send = vi.fn(async () => {});
  const { submit } = useSubmit({ send });
  await Reflect.apply(submit, undefined, [new Event("click")]);
  expect(send).toHaveBeenCalledExactlyOnceWith();
});
