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
  showModal,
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
  /** Called when the money has arrived. */
  paid(way: PayWay): unknown;
  /** Called when the engineer returns from Alipay without having paid. */
  unpaid?(): unknown;
  /** Called when the payment could not be started; the engineer has already seen the reason. */
  notOrdered?(way: PayWay): unknown;
}

export interface Purchase<Body, Known> extends PurchaseEnds {
  /** Storage name of payments without a result. Pages that sell the same thing use the same one. */
  place: string;
  /**
   * Called at the tap on "pay" to remember the price and the balance. What it returns is called right before the order,
   * once earlier payments are resolved, and says whether both are still the same.
   */
  remember?(body: Body): () => Promise<boolean>;
  /** Creates an order for Alipay; resolves with the order string. */
  alipay(body: Body): Promise<string | undefined>;
  /** Creates an order for WeChat; resolves with the payment's key. */
  wechat(body: Body): Promise<string | undefined>;
  /** Pays from the wallet. */
  balance: Pick<Balance<Body, Known>, "send" | "loading">;
  /** Loads earlier purchases, as `known` of `useSubmit`. */
  known(body: Body): Promise<Known>;
  /** Returns whether exactly this purchase has arrived. Called if the payment itself reports no result. */
  wasReceived(body: Body, known: Known): Promise<boolean | undefined>;
  /** Opens the page that continues an Alipay payment in a browser. Without it, browsers cannot pay. */
  inBrowser?(body: Body): unknown;
}

const ORDERING = "正在发起支付";
const CHECKING = "查询结果中";
const UNKNOWN = "暂时查不到支付结果，请稍后再看";
const ONLY_EARLIER = "之前的支付已经成功，之后修改的内容没有支付";

const isBrowser = (client: string) => client === "wx" || client === "normalBrowser";

/** Returns why a client cannot pay this way, or undefined if it can. */
export function refusalOf(way: PayWay, client: string, hasBrowserPage: boolean): string | undefined {
  if (way === "balance") return undefined;
  if (isBrowser(client)) {
    if (!hasBrowserPage) return "当前运行环境无法支付";
    return way === "wechat" ? "请在小程序中使用微信支付" : undefined;
  }
  if (client === "smallRoutine" && way === "alipay")
    return "小程序中无法使用支付宝支付，请在APP端使用支付宝支付";
}

/** How long money can still arrive after Alipay has reported a failure. */
const WATCHED_MS = 24 * 60 * 60 * 1000;

/**
 * Buys something by Alipay, by WeChat or from the wallet, and pays once. WeChat never reports a result to the app, and
 * Alipay not always. So a payment is stored on the phone, and the servers are asked about it whenever the page is shown,
 * also after an app restart, and before another payment begins.
 */
export function usePurchase<Body, Known = undefined>(purchase: Purchase<Body, Known>) {
  const { ask } = useDialogs();
  /** False once the engineer has left the page, which cancels a payment that is being ordered. */
  const isWanted = useIsCurrentPage();
  type Payment = Attempt<[Body], Known> & { known: Known };
  interface Open {
    /** The key of a WeChat payment. */
    key: string;
    inWeChat?: Body;
    inAlipay?: Payment;
    fromBalance?: Attempt<[Body], Known>;
    isToldUnpaid?: boolean;
  }
  /** Payments without a result. */
  const open: Open = reactive({ key: "" });
  const kept = useDraft(`payment/${purchase.place}`, open);

  function forget() {
    Object.assign(open, { key: "", inWeChat: undefined, inAlipay: undefined, isToldUnpaid: undefined });
  }

  /** Whether the page has been told that a payment arrived, since the last tap on "pay". */
  let isReported = false;
  /** Whether price and balance are still those of the last tap on "pay". */
  let areAsShown: undefined | (() => Promise<boolean>);

  /** What the engineer wants to pay for, from the tap on "pay" until the payment has ended or WeChat was opened. */
  let wanted: Body | undefined;

  function finish(way: PayWay, bought?: Body) {
    // Returning to the page and a tap may both have found this payment: report it once.
    if ((way === "wechat" && !open.key) || (way === "alipay" && !open.inAlipay)) return;
    isReported = true;
    forget();
    purchase.paid(way);
    const isOther = wanted && bought && JSON.stringify(wanted) !== JSON.stringify(bought);
    if (isOther) void showModal({ content: ONLY_EARLIER, showCancel: false });
  }

  /** Returns whether a WeChat payment has arrived; undefined if that cannot be found out now. */
  async function isPaid(key: string): Promise<boolean | undefined> {
    try {
      await checkWxPayResult(key);
      return true;
    } catch (reason) {
      sendError({ error: "微信支付失败", err: reason });
      // Without a `trade_status` from the server, it is unknown whether the payment has arrived.
      return (reason as { trade_status?: string } | undefined)?.trade_status === undefined
        ? undefined
        : false;
    }
  }

  /** Like `isPaid`, for an Alipay payment. */
  async function isPaidByAlipay({ args, known, at = 0 }: Payment): Promise<boolean | undefined> {
    const hasArrived = (await purchase.wasReceived(...args, known).catch(reportProgramError)) ?? undefined;
    if (hasArrived === false && Date.now() - at > WATCHED_MS) open.inAlipay = undefined;
    return hasArrived;
  }

  /**
   * Queries the unresolved WeChat or Alipay payment, reports it if it has arrived, and returns whether it has. Returns
   * false if there is none, and undefined if the result cannot be found out now.
   */
  async function checkExternalPayment(): Promise<boolean | undefined> {
    const way = open.key ? "wechat" : "alipay";
    const bought = open.key ? (open.inWeChat as Body | undefined) : open.inAlipay?.args[0];
    const hasArrived = open.key
      ? await isPaid(open.key)
      : open.inAlipay
        ? await isPaidByAlipay(open.inAlipay)
        : false;
    if (hasArrived) finish(way, bought);
    return hasArrived;
  }

  const { run: checkOpenPayment } = useBusy(async (isReturn: boolean) => {
    // Don't query a payment that is still running in Alipay: it reports its result itself.
    if (!open.key && (!open.inAlipay || busy.value)) return;
    const hasArrived = await checkExternalPayment();
    // Say nothing about an unpaid payment after an app restart, or if the engineer knows already.
    if (hasArrived || !isReturn || open.isToldUnpaid) return;
    open.isToldUnpaid = hasArrived === false;
    toast(hasArrived === false ? "用户支付失败" : UNKNOWN);
  });

  /**
   * Returns whether another payment may begin: not if an earlier one has arrived, or if the price has changed. If the
   * earlier result is unknown, the engineer decides.
   */
  async function mayBegin(): Promise<boolean> {
    const isUnresolved = Boolean(open.key || open.inAlipay);
    const hasArrived = isUnresolved && (await withLoadingMask(CHECKING, checkExternalPayment));
    // A query that ran at the same time may already have reported the payment.
    if (hasArrived || isReported) return false;
    if (hasArrived === undefined) {
      const answer = await ask(HConfirm, {
        text: `上一笔${open.key ? "微信" : "支付宝"}支付的结果暂时查不到。如果您已经付款，请不要重复支付。`,
        buttonCancel: "稍后再看",
        buttonConfirm: "重新支付",
      });
      if (answer !== "confirm") return false;
    }
    if (areAsShown && !(await areAsShown())) return false;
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
    after: (_answer, body) => finish("balance", body),
    // The page shows the result itself; `done` is for engineers who have left it.
    showsSuccess: true,
    next: () => {},
    done: "支付成功",
    journal: journalIn(kept, {
      read: async () => open.fromBalance as Attempt<[Body], Known> | undefined,
      write: (attempt) => void (open.fromBalance = attempt),
    }),
  });

  onShow(() => checkOpenPayment(true));
  watch(kept.isRestored, () => checkOpenPayment(false));

  /** Returns whether no wallet payment is open: the last one is known to have moved no money. */
  async function isWalletDone(): Promise<boolean> {
    const hasArrived = await withLoadingMask(CHECKING, clearUp);
    if (hasArrived === undefined) toast("上一笔余额支付的结果暂时查不到，请稍后再支付");
    return hasArrived === false;
  }

  /**
   * Loads the earlier purchases before ordering: only by comparison can a later query tell whether this one
   * arrived.
   */
  const begin = async (body: Body): Promise<Payment> => ({
    args: [body],
    known: await purchase.known(body),
    at: Date.now(),
  });

  /** Opens Alipay and returns whether the payment has arrived; undefined if that is unknown. */
  async function payWithAlipay(payment: Payment, orderInfo: string): Promise<boolean | undefined> {
    open.inAlipay = payment;
    // Save the payment first: the phone may close the app while Alipay is open.
    await kept.save();
    try {
      await phone.pay({ provider: "alipay", orderInfo });
      return true;
    } catch (reason) {
      sendError({ payMethod: "alipay", errorInfo: reason });
      // Alipay also reports a failure while the bank has not answered yet, so ask our servers.
      if (!isNotAvailable(reason) && !isCancelled(reason))
        return withLoadingMask(CHECKING, () => isPaidByAlipay(payment));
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

  /** Opens the browser page that orders the payment. This page only queries the result. */
  async function payInBrowser(body: Body) {
    open.inAlipay = await withLoadingMask(ORDERING, () => begin(body));
    await kept.save();
    purchase.inBrowser?.(body);
  }

  async function payByWeChat(body: Body) {
    const key = (await withLoadingMask(ORDERING, () => purchase.wechat(body))) ?? "";
    if (!isWanted()) return;
    Object.assign(open, { key, inWeChat: body });
    // Save the payment first: the phone may close the app while WeChat is open.
    await kept.save();
    useWxChatPay(key);
  }

  const ways = { alipay: payByAlipay, wechat: payByWeChat };

  /** Pays; resolves when the payment has ended or WeChat has been opened. */
  const { busy, run: pay } = useBusy(async (way: PayWay, body: Body) => {
    const client = $store.state.platformType;
    const refusal = refusalOf(way, client, Boolean(purchase.inBrowser));
    if (refusal) return toast(refusal);
    isReported = false;
    wanted = body;
    areAsShown = purchase.remember?.(body);
    try {
      if (way === "balance") return void (await payFromBalance(body));
      if (!(await isWalletDone()) || !(await mayBegin())) return;
      if (way === "alipay" && isBrowser(client)) await payInBrowser(body);
      else await ways[way](body);
    } catch (failure) {
      showFailure(failure);
      // Usually the price or the balance has changed, so load them again.
      if (wasRefused(failure)) showAgain();
      purchase.notOrdered?.(way);
    } finally {
      wanted = undefined;
    }
  });
  return { busy, pay };
}
