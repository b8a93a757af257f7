import { beforeEach, expect, test, vi } from "vitest";
import { ref } from "vue";
import { setClock } from "@/common/utils/clock";
import { refusalOf, usePurchase } from "./purchase";

const fake = vi.hoisted(() => ({
  toast: vi.fn(),
  pay: vi.fn(),
  checkWxPayResult: vi.fn(),
  showModal: vi.fn(),
  useWxChatPay: vi.fn(),
  answer: "cancel",
  isCurrentPage: true,
  /** Keys of the next WeChat payments. */
  keys: [] as string[],
  /** Draft of payments that were unresolved when the app was closed. */
  kept: {},
  show: [] as (() => unknown)[],
  masks: [] as string[],
}));
vi.mock("@/kit", async () => ({
  ...(await import("@/kit/failure")),
  ...(await import("@/kit/timing")),
  phone: { pay: fake.pay, network: { type: async () => ({ isConnected: true }) } },
  useIsCurrentPage: () => () => fake.isCurrentPage,
  useOnceCurrent: () => () => {},
  showAgain: () => {},
  messages: { toast: "" },
  useDialogs: () => ({ ask: async () => fake.answer }),
  onShow: (hook: () => unknown) => fake.show.push(hook),
  withLoadingMask(title: string, work: () => unknown) {
    fake.masks.push(title);
    return work();
  },
  showModal: fake.showModal,
}));
vi.mock("@/common/utils", () => fake);
vi.mock("@/common/utils/messages", () => fake);
vi.mock("@/common/errorHandler", () => ({ sendError: () => {} }));
vi.mock("@/store", () => ({
  $store: { state: { platformType: "app", appCommonConfig: { userInfo: { id: 1 } } } },
}));
vi.mock("./dialogs/HConfirm.vue", () => ({ default: {} }));
vi.mock("./forms/draft", () => ({
  useDraft(_place: string, open: object) {
    const isRestored = ref(false);
    const restored = Promise.resolve().then(() => {
      Object.assign(open, fake.kept);
      isRestored.value = true;
    });
    return { isRestored, restored, save: async () => {} };
  },
}));

const broken = { isNetworkFailure: true, errMsg: "request:fail network error" };

beforeEach(() => {
  vi.resetAllMocks();
  fake.answer = "cancel";
  fake.isCurrentPage = true;
  fake.kept = {};
  fake.keys = [];
  fake.show = [];
  fake.masks = [];
  // Two taps never happen within the same millisecond.
  let now = Date.now();
  vi.spyOn(Date, "now").mockImplementation(() => (now += 1));
});

function begin(
  wasReceived: (body: object, known: unknown) => Promise<boolean | undefined> = async () => false,
  known: () => Promise<unknown> = async () => [],
  sells?: () => boolean,
) {
  const told: string[] = [];
  const send = vi.fn<() => Promise<unknown>>().mockResolvedValue({});
  const { pay } = usePurchase({
    place: "test",
    alipay: async () => "order",
    wechat: async () => fake.keys.shift() ?? "key",
    balance: { send },
    known,
    wasReceived,
    paid: (way) => told.push(way),
    unpaid: () => told.push("unpaid"),
    sells,
  });
  return { pay, send, told };
}

test.each([
  ["succeeds", undefined, false, ["alipay"]],
  ["is cancelled", "requestPayment:fail cancel", true, ["unpaid"]],
  ["fails", "requestPayment:fail", false, ["unpaid"]],
  ["fails though the money has arrived", "requestPayment:fail", true, ["alipay"]],
  ["fails, and its result cannot be queried", "requestPayment:fail", undefined, []],
  ["cannot be opened", "requestPayment:fail not available", false, []],
])("a payment by Alipay %s", async (_, errMsg, hasArrived, outcome) => {
  if (errMsg) fake.pay.mockRejectedValue({ errMsg });
  const { pay, told } = begin(async () => hasArrived);
  await pay("alipay", {});
  expect(told).toEqual(outcome);
  expect(fake.toast).toHaveBeenCalledTimes(outcome.length ? 0 : 1);
});

test("looks for the money of a failed Alipay payment on later visits, without locking the screen", async () => {
  fake.kept = { payments: [{ body: {}, known: [], at: Date.now() }] };
  const wasReceived = vi.fn(async () => false);
  const { pay, told } = begin(wasReceived);
  await vi.waitFor(() => expect(wasReceived).toHaveBeenCalledTimes(1));
  expect(fake.masks).toEqual([]);
  await pay("alipay", {});
  expect(fake.masks).toContain("查询结果中");
  expect(told).toEqual(["alipay"]);
});

test.each([
  ["has arrived", undefined, "cancel", ["wechat"], 0],
  ["was not made", { trade_status: "WAIT_BUYER_PAY" }, "cancel", ["alipay"], 1],
  ["may have arrived", broken, "cancel", [], 0],
  ["may have arrived, but the engineer chooses to pay again", broken, "confirm", ["alipay"], 1],
])("a tap on Alipay after a WeChat payment that %s", async (_, failure, answer, outcome, payments) => {
  const { pay, told } = begin();
  await pay("wechat", {});
  expect(fake.useWxChatPay).toHaveBeenCalledWith("key");
  if (failure) fake.checkWxPayResult.mockRejectedValue(failure);
  fake.answer = answer;
  await pay("alipay", {});
  expect(told).toEqual(outcome);
  expect(fake.pay).toHaveBeenCalledTimes(payments);
});

test("a WeChat payment is reported once, although a tap and the return to the page both query it", async () => {
  const { pay, told } = begin();
  await pay("wechat", {});
  await Promise.all([pay("alipay", {}), ...fake.show.map((show) => show())]);
  expect(told).toEqual(["wechat"]);
});

const returnToPage = () => Promise.all(fake.show.map((show) => show()));

test.each([
  ["another payment by WeChat was cancelled, on return to the page", "wechat", returnToPage],
  ["another payment by WeChat was cancelled, at the next tap", "wechat", undefined],
  ["a payment by Alipay was cancelled, at the next tap", "alipay", undefined],
] as const)("finds the late money of a WeChat payment after %s", async (_, second, look) => {
  const arrived = new Set<string>();
  fake.checkWxPayResult.mockImplementation(async (key: string) => {
    if (!arrived.has(key)) throw { trade_status: "WAIT_BUYER_PAY" };
  });
  fake.pay.mockRejectedValue({ errMsg: "requestPayment:fail cancel" });
  fake.keys = ["first", "second"];
  const { pay, send, told } = begin();
  await pay("wechat", {});
  await returnToPage();
  expect(fake.toast).toHaveBeenLastCalledWith("用户支付失败");
  await pay(second, {});
  await returnToPage();
  arrived.add("first");
  await (look ? look() : pay("balance", {}));
  expect(told.filter((one) => one !== "unpaid")).toEqual(["wechat"]);
  expect(send).not.toHaveBeenCalled();
});

test("does not take a new purchase for the result of an earlier Alipay payment", async () => {
  const purchases: string[] = [];
  const { pay, told } = begin(
    async (_, known) => purchases.length > (known as string[]).length,
    async () => [...purchases],
  );
  fake.pay.mockRejectedValueOnce({ errMsg: "requestPayment:fail" });
  await pay("alipay", {});
  fake.pay.mockImplementationOnce(async () => void purchases.push("second"));
  await pay("alipay", {});
  await returnToPage();
  expect(told).toEqual(["unpaid", "alipay"]);
  purchases.push("first");
  await returnToPage();
  expect(told).toEqual(["unpaid", "alipay", "alipay"]);
});

test("asks about an unpaid payment for a day", async () => {
  setClock();
  const hours = (count: number) => Date.now() - count * 3_600_000;
  const payment = (key: string, at: number) => ({ key, at, body: {} });
  fake.kept = { payments: [payment("new", hours(23)), payment("old", hours(25))] };
  fake.checkWxPayResult.mockRejectedValue({ trade_status: "WAIT_BUYER_PAY" });
  begin();
  await vi.waitFor(() => expect(fake.checkWxPayResult).toHaveBeenCalledTimes(2));
  await new Promise((resolve) => setTimeout(resolve));
  await returnToPage();
  expect(fake.checkWxPayResult.mock.calls).toEqual([["new"], ["old"], ["new"]]);
});

test.each([
  [true, ["alipay"], 1],
  [false, ["alipay"], 2],
  [undefined, [], 1],
])(
  "a second tap on Alipay after a payment with an unknown result (arrived by now: %s)",
  async (later, outcome, payments) => {
    const wasReceived = vi.fn(async (): Promise<boolean | undefined> => undefined);
    const { pay, told } = begin(wasReceived);
    fake.pay.mockRejectedValueOnce({ errMsg: "requestPayment:fail" });
    await pay("alipay", {});
    wasReceived.mockResolvedValue(later);
    await pay("alipay", {});
    expect([told, fake.pay.mock.calls.length]).toEqual([outcome, payments]);
  },
);

test("an Alipay payment that arrives after a reported failure is not ordered again", async () => {
  const wasReceived = vi.fn(async () => false);
  const { pay, told } = begin(wasReceived);
  fake.pay.mockRejectedValueOnce({ errMsg: "requestPayment:fail" });
  await pay("alipay", {});
  wasReceived.mockResolvedValue(true);
  await pay("alipay", {});
  expect([told, fake.pay.mock.calls.length]).toEqual([["unpaid", "alipay"], 1]);
});

test.each(["alipay", "balance"] as const)(
  "does not pay by %s if earlier purchases cannot be loaded",
  async (way) => {
    const { pay, send, told } = begin(undefined, () => Promise.reject({ statusCode: 500 }));
    await pay(way, {});
    expect([fake.pay.mock.calls.length, send.mock.calls.length, told]).toEqual([0, 0, []]);
    expect(fake.toast.mock.calls).toEqual([["服务暂时不可用，请稍后重试"]]);
  },
);

test("resolves a wallet payment from before an app restart instead of sending it again", async () => {
  fake.kept = { fromBalance: { args: [{}], known: [] } };
  const { pay, send, told } = begin(() => new Promise((answer) => setTimeout(() => answer(true), 20)));
  await pay("balance", {});
  expect(told).toEqual(["balance"]);
  expect(send).not.toHaveBeenCalled();
});

test.each([
  ["wechat", { payments: [{ key: "key", body: { card: "month" }, at: 1 }] }],
  ["alipay", { payments: [{ body: { card: "month" }, known: [], at: 1 }] }],
  ["balance", { fromBalance: { args: [{ card: "month" }], known: [] } }],
] as const)(
  "an earlier payment by %s that has arrived never passes for the payment of something else",
  async (way, kept) => {
    for (const [card, notices] of [["month", 0] as const, ["year", 1] as const]) {
      // The app was closed, and its first query failed: only the tap finds out that the payment has arrived.
      fake.kept = structuredClone(kept);
      fake.checkWxPayResult.mockRejectedValueOnce(broken).mockResolvedValue(undefined);
      const wasReceived = vi.fn(async () => true).mockRejectedValueOnce(broken);
      const { pay, told, send } = begin(wasReceived);
      await new Promise((resolve) => setTimeout(resolve, 10));
      expect(told).toEqual([]);
      await pay("balance", { card });
      expect([told, send.mock.calls, fake.showModal.mock.calls.length]).toEqual([[way], [], notices]);
    }
  },
);

test.each([
  [true, 0],
  [false, 1],
])(
  "reports an Alipay payment made while the app was closed; the page sells the same: %s",
  async (isSame, notices) => {
    fake.kept = { payments: [{ body: {}, at: 1 }] };
    const { told } = begin(
      async () => true,
      undefined,
      () => isSame,
    );
    await vi.waitFor(() => expect(told).toEqual(["alipay"]));
    expect(fake.showModal).toHaveBeenCalledTimes(notices);
  },
);

test("a wallet payment with an unknown result blocks the other payment methods", async () => {
  const wasReceived = vi.fn(async (): Promise<boolean | undefined> => undefined);
  const { pay, send, told } = begin(wasReceived);
  send.mockRejectedValue(broken);
  await pay("balance", {});
  await pay("alipay", {});
  expect([fake.pay.mock.calls.length, told]).toEqual([0, []]);
  wasReceived.mockResolvedValue(true);
  await pay("alipay", {});
  expect([fake.pay.mock.calls.length, told]).toEqual([0, ["balance"]]);
});

test.each([
  ["alipay", "smallRoutine", true, "小程序中无法使用支付宝支付，请在APP端使用支付宝支付"],
  ["wechat", "smallRoutine", true, undefined],
  ["alipay", "wx", true, undefined],
  ["wechat", "normalBrowser", true, "请在小程序中使用微信支付"],
  ["alipay", "normalBrowser", false, "当前运行环境无法支付"],
  ["balance", "wx", false, undefined],
  ["wechat", "app", false, undefined],
] as const)(
  "refusal of a payment by %s on the client %s (has a page for browsers: %s): %s",
  (way, client, hasPage, message) => {
    expect(refusalOf(way, client, hasPage)).toBe(message);
  },
);

test("does not pay a price that has changed while the engineer decided about an earlier payment", async () => {
  let price = 298;
  const send = vi.fn();
  const alipay = vi.fn(async () => "order");
  const { pay } = usePurchase<object, string[]>({
    place: "test",
    alipay,
    wechat: async () => "key",
    balance: { send },
    known: async () => [],
    async wasReceived() {
      price = 398;
      return undefined;
    },
    paid() {},
    remember() {
      const shown = price;
      return async () => shown === price;
    },
  });
  fake.pay.mockRejectedValueOnce({ errMsg: "requestPayment:fail" });
  await pay("alipay", {});
  price = 298;
  fake.answer = "confirm";
  await pay("alipay", {});
  expect(alipay).toHaveBeenCalledTimes(1);
});

test.each(["alipay", "wechat"] as const)(
  "does not open %s after the engineer has left the page",
  async (way) => {
    const { pay } = begin();
    fake.isCurrentPage = false;
    await pay(way, {});
    expect(fake.pay).not.toHaveBeenCalled();
    expect(fake.useWxChatPay).not.toHaveBeenCalled();
  },
);
