import { reactive } from "vue";
import { wasRefused } from "@/apis/failureText";
import { sendError } from "@/common/errorHandler";
import { useSubmit, type Attempt, type Step } from "@/common/submit";
import { showFailure } from "@/common/showFailure";
import { checkWxPayResult, toast, useWxChatPay } from "@/common/utils";
import { isLongerAgo, serverNow } from "@/common/utils/clock";
import { hasSameJson } from "@/common/utils/records";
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

export interface PurchaseEnds<Body> {
  /**
   * Called when the money has arrived. `bought` is what was paid, which may be an earlier purchase; early versions of the
   * app did not store it.
   */
  paid(way: PayWay, bought?: Body): unknown;
  /** Called when the engineer returns from Alipay without having paid. */
  unpaid?(): unknown;
  /** Called when the payment could not be started; the engineer has already seen the reason. */
  notOrdered?(way: PayWay): unknown;
}

export interface Purchase<Body, Known> extends PurchaseEnds<Body> {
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
  /** Returns whether the page still sells what was bought. If not, a dialog says that only the earlier payment has arrived. */
  sells?(bought: Body): boolean;
}

const ORDERING = "正在发起支付";
const CHECKING = "查询结果中";
const UNKNOWN = "暂时查不到支付结果，请稍后再看";
const ONLY_EARLIER = "之前的支付已经成功，当前显示的内容还没有支付";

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

/** How long the money of a payment can still arrive after it seemed to have failed. */
const WATCHED_MS = 24 * 60 * 60 * 1000;

/** A payment by WeChat or Alipay that has not arrived yet. */
interface Payment<Body, Known> {
  body: Body;
  /** When the payment was begun, in ms by the servers' clock. Identifies the payment in the list. */
  at: number;
  /** The key of a WeChat payment. */
  key?: string;
  /** The purchases before an Alipay payment, which has no key: only a new purchase shows that the money has arrived. */
  known?: Known;
}

/** Returns whether a WeChat payment has arrived. Rejects if that cannot be found out now. */
async function hasWeChatPayment(key: string): Promise<boolean> {
  try {
    await checkWxPayResult(key);
    return true;
  } catch (reason) {
    sendError({ error: "微信支付失败", err: reason });
    // Without a `trade_status` from the server, it is unknown whether the payment has arrived.
    if ((reason as { trade_status?: string } | undefined)?.trade_status === undefined) throw reason;
    return false;
  }
}

/**
 * Buys something by Alipay, by WeChat or from the wallet, and pays once. WeChat never reports a result to the app, and
 * Alipay not always. So each payment is stored on the phone, and the servers are asked about it whenever the page is
 * shown, also after an app restart, and before another payment begins. This goes on for a day after a payment seems to
 * have failed, because the money may arrive late.
 */
export function usePurchase<Body, Known = undefined>(purchase: Purchase<Body, Known>) {
  const { ask } = useDialogs();
  /** False once the engineer has left the page, which cancels a payment that is being ordered. */
  const isWanted = useIsCurrentPage();
  interface Open {
    /** Payments by WeChat and Alipay, newest first. */
    payments: Payment<Body, Known>[];
    fromBalance?: Attempt<[Body], Known>;
    /** Whether the engineer knows that the newest payment has not arrived. */
    isToldUnpaid?: boolean;
  }
  const open = reactive({ payments: [] }) as Open;
  const kept = useDraft(`payment/${purchase.place}`, open);
  void kept.restored.then(() => checkOnShow(false));

  /** The last tap on "pay", until its payment has ended, WeChat was opened, or an earlier payment was reported. */
  let tap: undefined | { body: Body; areAsShown?: () => Promise<boolean> };

  /** Stores a payment before WeChat or Alipay opens, because the phone may then close the app. */
  function store(payment: Payment<Body, Known>) {
    Object.assign(open, { payments: [payment, ...open.payments], isToldUnpaid: false });
    return kept.save();
  }

  const forget = ({ at }: Payment<Body, Known>) =>
    (open.payments = open.payments.filter((one) => one.at !== at));

  function report(way: PayWay, bought?: Body) {
    const isAsked = !bought || (tap ? hasSameJson(tap.body, bought) : (purchase.sells?.(bought) ?? true));
    tap = undefined;
    // The purchase that was just paid must not be taken for the result of an earlier Alipay payment.
    for (const payment of open.payments) payment.known = undefined;
    purchase.paid(way, bought);
    if (!isAsked) void showModal({ content: ONLY_EARLIER, showCancel: false });
  }

  function finish(payment: Payment<Body, Known>) {
    // Returning to the page and a tap may both have found this payment: report it once.
    if (!open.payments.some(({ at }) => at === payment.at)) return;
    forget(payment);
    report(payment.key ? "wechat" : "alipay", payment.body);
  }

  async function hasPurchase(payment: Payment<Body, Known>): Promise<boolean | undefined> {
    payment.known ??= await purchase.known(payment.body);
    return purchase.wasReceived(payment.body, payment.known);
  }

  /** Returns whether a payment has arrived; undefined if that cannot be found out now. */
  async function hasArrived(payment: Payment<Body, Known>): Promise<boolean | undefined> {
    try {
      const isPaid = await (payment.key ? hasWeChatPayment(payment.key) : hasPurchase(payment));
      if (!isPaid && isLongerAgo(WATCHED_MS, payment.at)) forget(payment);
      return isPaid;
    } catch (reason) {
      reportProgramError(reason);
      return undefined;
    }
  }

  /**
   * Queries the payments by WeChat and Alipay and reports one that has arrived. Returns whether there is one, and
   * undefined if that cannot be found out now.
   */
  async function checkPayments(): Promise<boolean | undefined> {
    const { payments } = open;
    const results = await Promise.all(payments.map(hasArrived));
    const paid = payments[results.indexOf(true)];
    if (paid) finish(paid);
    return paid ? true : results.includes(undefined) ? undefined : false;
  }

  const { run: checkOnShow } = useBusy(async (isReturn: boolean) => {
    // Don't query a payment that is still running in Alipay: it reports its result itself.
    if (!open.payments.length || busy.value) return;
    const isPaid = await checkPayments();
    // Say nothing about an unpaid payment after an app restart, or if the engineer knows already.
    if (isPaid || !isReturn || open.isToldUnpaid) return;
    open.isToldUnpaid = isPaid === false;
    toast(isPaid === false ? "用户支付失败" : UNKNOWN);
  });

  /**
   * Returns whether another payment may begin: not if an earlier one has arrived, or if the price has changed. If an
   * earlier result is unknown, the engineer decides.
   */
  async function mayBegin(): Promise<boolean> {
    const isPaid = open.payments.length > 0 && (await withLoadingMask(CHECKING, checkPayments));
    if (isPaid === undefined) {
      const answer = await ask(HConfirm, {
        text: "之前的支付结果暂时查不到。如果您已经付款，请不要重复支付。",
        buttonCancel: "稍后再看",
        buttonConfirm: "重新支付",
      });
      if (answer !== "confirm") return false;
    }
    if (tap?.areAsShown && !(await tap.areAsShown())) return false;
    // A payment has been reported since the tap, by this query or by one that ran at the same time.
    return tap !== undefined;
  }

  const { submit: payFromBalance, clearUp } = useSubmit<[Body], unknown, Known>({
    ...purchase.balance,
    before: mayBegin,
    known: purchase.known,
    needsKnown: true,
    wasReceived: purchase.wasReceived,
    whereToLook: "钱包的收支明细",
    after: (_answer, body) => report("balance", body),
    // The page shows the result itself; `done` is for engineers who have left it.
    showsSuccess: true,
    next: () => {},
    done: "支付成功",
    journal: journalIn(kept, {
      read: async () => open.fromBalance as Attempt<[Body], Known> | undefined,
      write: (attempt) => void (open.fromBalance = attempt),
    }),
  });

  onShow(() => checkOnShow(true));

  /** Returns whether no wallet payment is open: the last one is known to have moved no money. */
  async function isWalletDone(): Promise<boolean> {
    const hasArrived = await withLoadingMask(CHECKING, clearUp);
    if (hasArrived === undefined) toast("上一笔余额支付的结果暂时查不到，请稍后再支付");
    return hasArrived === false;
  }

  /**
   * Begins an Alipay payment. Loads the earlier purchases before ordering: only by comparison can a later query tell
   * whether this one arrived.
   */
  const begin = async (body: Body): Promise<Payment<Body, Known>> => ({
    body,
    known: await purchase.known(body),
    at: serverNow().getTime(),
  });

  async function payByAlipay(body: Body) {
    const { payment, orderInfo } = await withLoadingMask(ORDERING, async () => ({
      payment: await begin(body),
      orderInfo: await purchase.alipay(body),
    }));
    if (!orderInfo) return toast("支付宝订单为空，请联系客服或重试");
    if (!isWanted()) return;
    await store(payment);
    try {
      await phone.pay({ provider: "alipay", orderInfo });
      return finish(payment);
    } catch (reason) {
      sendError({ payMethod: "alipay", errorInfo: reason });
      // Alipay also reports a failure while the bank has not answered yet. So a payment has only ended if it was cancelled
      // or could not be opened.
      if (isCancelled(reason) || isNotAvailable(reason)) forget(payment);
      if (isNotAvailable(reason)) throw { msg: "无法打开支付宝，请选择其他支付方式" };
    }
    const isPaid = await withLoadingMask(CHECKING, checkPayments);
    if (isPaid === undefined) return toast(UNKNOWN);
    if (isPaid) return;
    open.isToldUnpaid = true;
    purchase.unpaid?.();
  }

  /** Opens the browser page that orders the payment. This page only queries the result. */
  async function payInBrowser(body: Body) {
    await store(await withLoadingMask(ORDERING, () => begin(body)));
    purchase.inBrowser?.(body);
  }

  async function payByWeChat(body: Body) {
    const key = await withLoadingMask(ORDERING, () => purchase.wechat(body));
    if (!isWanted()) return;
    if (key) await store({ body, key, at: serverNow().getTime() });
    useWxChatPay(key ?? "");
  }

  const ways = { alipay: payByAlipay, wechat: payByWeChat };

  /** Pays; resolves when the payment has ended or WeChat has been opened. */
  const { busy, run: pay } = useBusy(async (way: PayWay, body: Body) => {
    const client = $store.state.platformType;
    const refusal = refusalOf(way, client, Boolean(purchase.inBrowser));
    if (refusal) return toast(refusal);
    tap = { body, areAsShown: purchase.remember?.(body) };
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
      tap = undefined;
    }
  });
  return { busy, pay };
}
