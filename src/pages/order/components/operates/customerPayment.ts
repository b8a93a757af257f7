import type { Flag } from "@/apis/records/common";
import { useSubmit } from "@/common/submit";
import { toast } from "@/common/utils";

export const UNKNOWN = "暂时查不到客户是否已付款，请稍后再试";

export type PaymentMethod = "支付宝" | "微信支付";

/** The picture of a code, good for one sum. */
export interface PaymentCode {
  url: string;
  method: PaymentMethod;
  amount: string;
  /** Of what the sum is made up. */
  parts?: string;
}

/** Asks whether the customer has paid: nobody tells the app by itself. */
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
   * For `before` of a code: the customer must not pay twice, and may have paid by a code on another phone. If this phone
   * `hasCode` that the customer was shown, nothing goes on until the answer is known.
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
