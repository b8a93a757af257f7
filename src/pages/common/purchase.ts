import { reactive, watch } from "vue";
import { sendError } from "@/common/errorHandler";
import { useSubmit, type Step } from "@/common/submit";
import { tellFailure } from "@/common/tellFailure";
import { checkWxPayResult, toast, useWxChatPay } from "@/common/utils";
import { hideLoading, onShow, phone, showLoading, useBusy } from "@/kit";
import { useDraft } from "./forms/draft";

export type PayWay = "alipay" | "wechat" | "balance";

interface Purchase<Body, Known> {
  /** Names it among the payments that are still open: "deposit". */
  place: string;
  /** Orders it with Alipay; resolves with the order string. */
  alipay(body: Body): Promise<string | undefined>;
  /** Orders it with WeChat; resolves with the key of the payment. */
  wechat(body: Body): Promise<string | undefined>;
  /** Pays at once from the wallet. */
  balance: Pick<Step<[Body], unknown, Known>, "before" | "send" | "known" | "hasHappened" | "loading">;
  /** The money has arrived. */
  paid(way: PayWay): unknown;
}

type Standing = "paid" | "unpaid" | "unknown";

/**
 * Buys something by Alipay, by WeChat or from the wallet, and pays once: WeChat tells the app nothing, so a payment
 * that was begun there is asked for on every return to the page, also after the app's end, and before another begins.
 */
export function usePurchase<Body, Known = undefined>(purchase: Purchase<Body, Known>) {
  const open = reactive({ key: "" });
  const kept = useDraft(`payment/${purchase.place}`, open);

  function finish(way: PayWay) {
    open.key = "";
    return purchase.paid(way);
  }

  async function standingOf(key: string): Promise<Standing> {
    showLoading("查询结果中");
    try {
      await checkWxPayResult(key);
      return "paid";
    } catch (reason) {
      sendError({ error: "微信支付失败", err: reason });
      // Only the servers' own word says that nothing was paid.
      return (reason as { trade_status?: string } | undefined)?.trade_status === undefined
        ? "unknown"
        : "unpaid";
    } finally {
      hideLoading();
    }
  }

  const { run: checkOpenOne } = useBusy(async () => {
    if (!open.key) return;
    const standing = await standingOf(open.key);
    if (standing === "paid") await finish("wechat");
    else toast(standing === "unpaid" ? "用户支付失败" : "暂时查不到支付结果，请稍后再看");
  });
  onShow(checkOpenOne);
  watch(kept.isRestored, checkOpenOne);

  const { submit: payFromBalance } = useSubmit<[Body], unknown, Known>({
    ...purchase.balance,
    after: () => finish("balance"),
  });

  async function payByAlipay(body: Body) {
    showLoading();
    const orderInfo = await purchase.alipay(body).finally(hideLoading);
    if (!orderInfo) return toast("支付宝订单为空，请联系客服或重试");
    try {
      await phone.pay({ provider: "alipay", orderInfo });
    } catch (reason) {
      sendError({ payMethod: "alipay", errorInfo: reason });
      return;
    }
    await finish("alipay");
  }

  async function payByWeChat(body: Body) {
    showLoading();
    const key = await purchase.wechat(body).finally(hideLoading);
    open.key = key ?? "";
    // WeChat may cost the app its place in memory.
    await kept.save();
    useWxChatPay(open.key);
  }

  /** Resolves once the payment has ended, or has been handed to WeChat. */
  const { busy, run: pay } = useBusy(async (way: PayWay, body: Body) => {
    try {
      if (open.key) {
        const standing = await standingOf(open.key);
        if (standing === "paid") return void (await finish("wechat"));
        if (standing === "unknown") return toast("上一笔微信支付的结果还没有查到，请稍后再支付");
        open.key = "";
      }
      if (way === "balance") await payFromBalance(body);
      else if (way === "alipay") await payByAlipay(body);
      else await payByWeChat(body);
    } catch (failure) {
      tellFailure(failure);
    }
  });
  return { busy, pay };
}
