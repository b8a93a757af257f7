import { reactive, watch } from "vue";
import { sendError } from "@/common/errorHandler";
import { useSubmit, type Attempt, type Step } from "@/common/submit";
import { tellFailure } from "@/common/tellFailure";
import { checkWxPayResult, toast, useWxChatPay } from "@/common/utils";
import {
  isCancelled,
  isNotAvailable,
  maskWhile,
  onShow,
  phone,
  reportProgramError,
  useBusy,
  useDialogs,
  useIsOnTop,
} from "@/kit";
import { $store } from "@/store";
import HConfirm from "./dialogs/HConfirm.vue";
import { useDraft } from "./forms/draft";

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

interface Purchase<Body, Known> extends PurchaseEnds {
  /** Names it among the payments that are still open: "payDeposit". */
  place: string;
  /** Orders it with Alipay; resolves with the order string. */
  alipay(body: Body): Promise<string | undefined>;
  /** Orders it with WeChat; resolves with the key of the payment. */
  wechat(body: Body): Promise<string | undefined>;
  /** Pays at once from the wallet. */
  balance: Pick<Balance<Body, Known>, "before" | "send" | "loading">;
  /** What the engineer has bought before, as for `useSubmit`. */
  known?: Balance<Body, Known>["known"];
  /** Whether exactly this purchase has arrived, asked where the payment itself does not say. */
  hasHappened: NonNullable<Balance<Body, Known>["hasHappened"]>;
  /** Opens the page that takes an Alipay payment on in a browser; without one, browsers take no payment. */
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

/**
 * Buys something by Alipay, by WeChat or from the wallet, and pays once: WeChat tells the app nothing, and Alipay not
 * always, so a payment that was begun there is asked for on every return to the page, also after the app's end, and
 * before another begins.
 */
export function usePurchase<Body, Known = undefined>(purchase: Purchase<Body, Known>) {
  const { ask } = useDialogs();
  /** Whoever goes back while his payment is being ordered does not want it any more. */
  const isWanted = useIsOnTop();
  type Payment = Attempt<[Body], Known>;
  /** Payments whose end is not known yet: the key of one in WeChat, one in Alipay, and one from the wallet. */
  const open: { key: string; inAlipay?: Payment; fromBalance?: Payment } = reactive({ key: "" });
  const kept = useDraft(`payment/${purchase.place}`, open);

  function forget() {
    open.key = "";
    open.inAlipay = undefined;
  }

  function finish(way: PayWay) {
    // The return to the page and a tap may both ask about it, and hear the same.
    if ((way === "wechat" && !open.key) || (way === "alipay" && !open.inAlipay)) return;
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
  async function isPaidByAlipay({ args, known }: Payment): Promise<boolean | undefined> {
    const look = () => purchase.hasHappened(...args, known);
    const hasArrived = (await maskWhile("查询结果中", look).catch(reportProgramError)) ?? undefined;
    if (hasArrived === false) open.inAlipay = undefined;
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
    // One that is just being made in Alipay tells its end by itself.
    if (!open.key && (!open.inAlipay || busy.value)) return;
    const hasArrived = await lookOutside();
    // An attempt of some other day is no news.
    if (!hasArrived && isReturn) toast(hasArrived === false ? "用户支付失败" : UNKNOWN);
  });

  const { submit: payFromBalance, resume } = useSubmit<[Body], unknown, Known>({
    ...purchase.balance,
    known: purchase.known,
    hasHappened: purchase.hasHappened,
    after: () => finish("balance"),
    // His page tells him; where he has left it, a word does.
    next: () => {},
    done: "支付成功",
    onTheWay(attempt) {
      open.fromBalance = attempt;
      return kept.save();
    },
  });

  onShow(() => checkOpenOne(true));
  watch(kept.isRestored, () => {
    void checkOpenOne(false);
    if (open.fromBalance) void resume(open.fromBalance);
  });

  /** Whether another payment may begin: not after one that has arrived, or that may have. */
  async function isOpenOneOver(way: PayWay): Promise<boolean> {
    // That of the wallet asks for its own last try.
    if (open.fromBalance && way !== "balance") {
      const arrived = await resume(open.fromBalance);
      if (arrived === undefined) toast("上一笔余额支付的结果暂时查不到，请稍后再支付");
      if (arrived !== false) return false;
    }
    const hasArrived = await lookOutside();
    if (hasArrived !== undefined) return !hasArrived;
    const answer = await ask(HConfirm, {
      text: `上一笔${open.key ? "微信" : "支付宝"}支付的结果暂时查不到。如果您已经付款，请不要重复支付。`,
      buttonCancel: "稍后再看",
      buttonConfirm: "重新支付",
    });
    return answer === "confirm";
  }

  /** As `isPaid`. */
  async function payWithAlipay(payment: Payment, orderInfo: string): Promise<boolean | undefined> {
    open.inAlipay = payment;
    // Alipay, too, may cost the app its place in memory.
    await kept.save();
    try {
      await phone.pay({ provider: "alipay", orderInfo });
      return true;
    } catch (reason) {
      sendError({ payMethod: "alipay", errorInfo: reason });
      if (!isNotAvailable(reason) && !isCancelled(reason)) {
        // Alipay also fails when it has not heard from its bank yet.
        return isPaidByAlipay(payment);
      }
      open.inAlipay = undefined;
      if (isCancelled(reason)) return false;
      throw { success: false, msg: "无法打开支付宝，请选择其他支付方式" };
    }
  }

  async function payByAlipay(body: Body) {
    const { known, orderInfo } = await maskWhile(ORDERING, async () => ({
      known: (await purchase.known?.(body).catch(reportProgramError)) ?? undefined,
      orderInfo: await purchase.alipay(body),
    }));
    if (!orderInfo) return toast("支付宝订单为空，请联系客服或重试");
    if (!isWanted()) return;
    const hasArrived = await payWithAlipay({ args: [body], known }, orderInfo);
    if (hasArrived) finish("alipay");
    else if (hasArrived === undefined) toast(UNKNOWN);
    else purchase.unpaid?.();
  }

  async function payByWeChat(body: Body) {
    const key = (await maskWhile(ORDERING, () => purchase.wechat(body))) ?? "";
    if (!isWanted()) return;
    open.key = key;
    // WeChat may cost the app its place in memory.
    await kept.save();
    useWxChatPay(key);
  }

  const ways = { alipay: payByAlipay, wechat: payByWeChat, balance: payFromBalance };

  /** Resolves once the payment has ended, or has been handed to WeChat. */
  const { busy, run: pay } = useBusy(async (way: PayWay, body: Body) => {
    const client = $store.state.platformType;
    const refusal = refusalOf(way, client, Boolean(purchase.inBrowser));
    if (refusal) return toast(refusal);
    if (way === "alipay" && isBrowser(client)) return void purchase.inBrowser?.(body);
    try {
      if (!(await isOpenOneOver(way))) return;
      forget();
      await ways[way](body);
    } catch (failure) {
      tellFailure(failure);
      purchase.notOrdered?.(way);
    }
  });
  return { busy, pay };
}
