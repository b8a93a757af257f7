import { reactive, watch } from "vue";
import { wasRefused } from "@/apis/failureText";
import { sendError } from "@/common/errorHandler";
import { useSubmit, type Attempt, type Step } from "@/common/submit";
import { showFailure } from "@/common/showFailure";
import { checkWxPayResult, toast, useWxChatPay } from "@/common/utils";
import {
  isCancelled,
  isNotAvailable,
  withLoadingMask,
  onShow,
  phone,
  reportProgramError,
  showAgain,
  useBusy,
  useDialogs,
  useIsCurrentPage,
} from "@/kit";
import { $store } from "@/store";
import HConfirm from "./dialogs/HConfirm.vue";
import { useDraft } from "./forms/draft";
import { journalIn } from "./forms/journal";

export type PayWay = "alipay" | "wechat" | "balance";

type Balance<Body, Known> = Step<[Body], unknown, Known>;

export interface PurchaseEnds {
  /** The money has arrived. */
  paid(way: PayWay): unknown;
  /** Alipay has come back without it. */
  unpaid?(): unknown;
  /** The payment could not even begin, and the engineer has been told why. */
  notOrdered?(way: PayWay): unknown;
}

export interface Purchase<Body, Known> extends PurchaseEnds {
  /** Under this name the phone remembers payments without a result. Pages that sell the same thing share it. */
  place: string;
  /** Runs right before an order, after earlier payments have been cleared up: whether price and balance are still right. */
  before?(body: Body): Promise<boolean>;
  /** Orders it with Alipay; resolves with the order string. */
  alipay(body: Body): Promise<string | undefined>;
  /** Orders it with WeChat; resolves with the key of the payment. */
  wechat(body: Body): Promise<string | undefined>;
  /** Pays at once from the wallet. */
  balance: Pick<Balance<Body, Known>, "send" | "loading">;
  /** What the engineer has bought before, as for `useSubmit`. */
  known(body: Body): Promise<Known>;
  /** Whether exactly this purchase has arrived; asked if the payment itself does not say. */
  wasReceived: NonNullable<Balance<Body, Known>["wasReceived"]>;
  /** Opens the page that continues an Alipay payment in a browser; without it, browsers take no payment. */
  inBrowser?(body: Body): unknown;
}

const ORDERING = "正在发起支付";
const UNKNOWN = "暂时查不到支付结果，请稍后再看";

const isBrowser = (client: string) => client === "wx" || client === "normalBrowser";

/** Why this kind of client cannot pay so. */
export function refusalOf(way: PayWay, client: string, hasBrowserPage: boolean): string | undefined {
  if (way === "balance") return undefined;
  if (isBrowser(client)) {
    if (!hasBrowserPage) return "当前运行环境无法支付";
    return way === "wechat" ? "请在小程序中使用微信支付" : undefined;
  }
  if (client === "smallRoutine" && way === "alipay")
    return "小程序中无法使用支付宝支付，请在APP端使用支付宝支付";
}

/** Money can arrive after Alipay has reported a failure; a day later it no longer will. */
const WATCHED_MS = 24 * 60 * 60 * 1000;

/**
 * Buys something by Alipay, by WeChat or from the wallet, and pays once. WeChat never reports a result to the app, and
 * Alipay not always. So a payment is stored on the phone, and the servers are asked about it whenever the page is shown,
 * also after an app restart, and before another payment begins.
 */
export function usePurchase<Body, Known = undefined>(purchase: Purchase<Body, Known>) {
  const { ask } = useDialogs();
  /** Leaving the page while a payment is being ordered cancels it. */
  const isWanted = useIsCurrentPage();
  type Payment = Attempt<[Body], Known>;
  /** Payments without a result: the key of one in WeChat, one in Alipay, and one from the wallet. */
  const open: { key: string; inAlipay?: Payment; fromBalance?: Payment; isToldUnpaid?: boolean } = reactive({
    key: "",
  });
  const kept = useDraft(`payment/${purchase.place}`, open);

  function forget() {
    Object.assign(open, { key: "", inAlipay: undefined, isToldUnpaid: undefined });
  }

  /** Whether a payment has arrived since the last tap. */
  let isAnnounced = false;

  function finish(way: PayWay) {
    // The return to the page and a tap may both ask about the same payment.
    if ((way === "wechat" && !open.key) || (way === "alipay" && !open.inAlipay)) return;
    isAnnounced = true;
    forget();
    purchase.paid(way);
  }

  /** Whether WeChat has been paid; nothing where that cannot be learned now. */
  async function isPaid(key: string): Promise<boolean | undefined> {
    try {
      await checkWxPayResult(key);
      return true;
    } catch (reason) {
      sendError({ error: "微信支付失败", err: reason });
      // Only the servers' own word says that nothing was paid.
      return (reason as { trade_status?: string } | undefined)?.trade_status === undefined
        ? undefined
        : false;
    }
  }

  /** As `isPaid`. */
  async function isPaidByAlipay({ args, known, at = 0 }: Payment): Promise<boolean | undefined> {
    const look = () => purchase.wasReceived(...args, known);
    const hasArrived = (await withLoadingMask("查询结果中", look).catch(reportProgramError)) ?? undefined;
    if (hasArrived === false && Date.now() - at > WATCHED_MS) open.inAlipay = undefined;
    return hasArrived;
  }

  /** What became of the payment that was begun outside of the app; false also where there is none. */
  async function lookOutside(): Promise<boolean | undefined> {
    const way = open.key ? "wechat" : "alipay";
    const hasArrived = open.key
      ? await isPaid(open.key)
      : open.inAlipay
        ? await isPaidByAlipay(open.inAlipay)
        : false;
    if (hasArrived) finish(way);
    return hasArrived;
  }

  const { run: checkOpenOne } = useBusy(async (isReturn: boolean) => {
    // One that is just being made in Alipay reports its result itself.
    if (!open.key && (!open.inAlipay || busy.value)) return;
    const hasArrived = await lookOutside();
    // After an app restart a payment that was not made is no news.
    if (hasArrived || !isReturn || open.isToldUnpaid) return;
    open.isToldUnpaid = hasArrived === false;
    toast(hasArrived === false ? "用户支付失败" : UNKNOWN);
  });

  /** Whether another payment may begin: not after one outside of the app that has arrived, or that may have. */
  async function mayBegin(body: Body): Promise<boolean> {
    const hasArrived = await lookOutside();
    // The page may have found out by itself that it has been paid.
    if (hasArrived || isAnnounced) return false;
    if (hasArrived === undefined) {
      const answer = await ask(HConfirm, {
        text: `上一笔${open.key ? "微信" : "支付宝"}支付的结果暂时查不到。如果您已经付款，请不要重复支付。`,
        buttonCancel: "稍后再看",
        buttonConfirm: "重新支付",
      });
      if (answer !== "confirm") return false;
    }
    if (purchase.before && !(await purchase.before(body))) return false;
    forget();
    return true;
  }

  const { submit: payFromBalance, clearUp } = useSubmit<[Body], unknown, Known>({
    ...purchase.balance,
    before: mayBegin,
    known: purchase.known,
    needsKnown: true,
    wasReceived: purchase.wasReceived,
    whereToLook: "钱包的收支明细",
    after: () => finish("balance"),
    // The page shows the result itself; `done` is for engineers who have left it.
    next: () => {},
    done: "支付成功",
    journal: journalIn(kept, {
      read: async () => open.fromBalance as Payment | undefined,
      write: (attempt) => void (open.fromBalance = attempt),
    }),
  });

  onShow(() => checkOpenOne(true));
  watch(kept.isRestored, () => checkOpenOne(false));

  /** Whether the last payment from the wallet has ended without moving money. */
  async function isWalletDone(): Promise<boolean> {
    const hasArrived = await withLoadingMask("查询结果中", clearUp);
    if (hasArrived === undefined) toast("上一笔余额支付的结果暂时查不到，请稍后再支付");
    return hasArrived === false;
  }

  /** Notes what there is before the order: without that, nobody could tell later whether the payment has arrived. */
  const begin = async (body: Body): Promise<Payment> => ({
    args: [body],
    known: await purchase.known(body),
    at: Date.now(),
  });

  /** As `isPaid`. */
  async function payWithAlipay(payment: Payment, orderInfo: string): Promise<boolean | undefined> {
    open.inAlipay = payment;
    // The phone may close the app while Alipay is open.
    await kept.save();
    try {
      await phone.pay({ provider: "alipay", orderInfo });
      return true;
    } catch (reason) {
      sendError({ payMethod: "alipay", errorInfo: reason });
      // Alipay also fails when it has not heard from its bank yet.
      if (!isNotAvailable(reason) && !isCancelled(reason)) return isPaidByAlipay(payment);
      open.inAlipay = undefined;
      if (isCancelled(reason)) return false;
      throw { msg: "无法打开支付宝，请选择其他支付方式" };
    }
  }

  async function payByAlipay(body: Body) {
    const { payment, orderInfo } = await withLoadingMask(ORDERING, async () => ({
      payment: await begin(body),
      orderInfo: await purchase.alipay(body),
    }));
    if (!orderInfo) return toast("支付宝订单为空，请联系客服或重试");
    if (!isWanted()) return;
    const hasArrived = await payWithAlipay(payment, orderInfo);
    if (hasArrived) return finish("alipay");
    if (hasArrived === undefined) return toast(UNKNOWN);
    open.isToldUnpaid = true;
    purchase.unpaid?.();
  }

  /** The page that opens there orders the payment; this one looks for the result. */
  async function payInBrowser(body: Body) {
    open.inAlipay = await withLoadingMask(ORDERING, () => begin(body));
    await kept.save();
    purchase.inBrowser?.(body);
  }

  async function payByWeChat(body: Body) {
    const key = (await withLoadingMask(ORDERING, () => purchase.wechat(body))) ?? "";
    if (!isWanted()) return;
    open.key = key;
    // The phone may close the app while WeChat is open.
    await kept.save();
    useWxChatPay(key);
  }

  const ways = { alipay: payByAlipay, wechat: payByWeChat };

  /** Resolves once the payment has ended, or has been handed to WeChat. */
  const { busy, run: pay } = useBusy(async (way: PayWay, body: Body) => {
    const client = $store.state.platformType;
    const refusal = refusalOf(way, client, Boolean(purchase.inBrowser));
    if (refusal) return toast(refusal);
    isAnnounced = false;
    try {
      if (way === "balance") return void (await payFromBalance(body));
      if (!(await isWalletDone()) || !(await mayBegin(body))) return;
      if (way === "alipay" && isBrowser(client)) await payInBrowser(body);
      else await ways[way](body);
    } catch (failure) {
      showFailure(failure);
      // Usually the price or the balance has changed.
      if (wasRefused(failure)) showAgain();
      purchase.notOrdered?.(way);
    }
  });
  return { busy, pay };
}
