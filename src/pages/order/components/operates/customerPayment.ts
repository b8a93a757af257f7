import type { Flag } from "@/apis/records/common";
import { useSubmit } from "@/common/submit";
import { toast } from "@/common/utils";

export const UNKNOWN = "暂时查不到客户是否已付款，请稍后再试";

export type PaymentMethod = "支付宝" | "微信支付";

/** A payment code for one amount. `url` is its picture. */
export interface PaymentCode {
  url: string;
  method: PaymentMethod;
  amount: string;
  /** Explains to the customer of which parts the amount is the sum. */
  parts?: string;
}

/** Checks whether the customer has paid, because the app is not notified of payments. */
export function usePaymentCheck(ask: () => Promise<{ data?: { hasReceived?: Flag } }>, received: () => void) {
  async function hasPaid(): Promise<boolean> {
    const hasReceived = (await ask()).data?.hasReceived;
    if (hasReceived === undefined) throw { success: false, msg: UNKNOWN };
    return Boolean(hasReceived);
  }
  const { submit: check } = useSubmit({
    send: hasPaid,
    after: (isPaid) => (isPaid ? received() : toast("未收到相关款项")),
  });

  /**
   * Returns whether the customer still has to pay. Call it in `before` of each new code, because a code on another
   * phone may have been paid. If this phone has shown a code (`hasCode`), a failed check throws an error, so that the
   * customer never pays twice.
   */
  async function isOwed(hasCode: boolean) {
    const isPaid = await hasPaid().catch((reason) => {
      if (hasCode) throw reason;
      return false;
    });
    if (isPaid) received();
    return !isPaid;
  }
  return { check, isOwed };
}
