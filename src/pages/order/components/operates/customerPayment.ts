import type { Flag } from "@/apis/records/common";
import { useSubmit } from "@/common/submit";
import { toast } from "@/common/utils";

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
export function usePaymentCheck(ask: () => Promise<{ data: { hasReceived: Flag } }>, received: () => void) {
  const { submit: check } = useSubmit({
    send: ask,
    after: (answer) => (answer?.data.hasReceived ? received() : toast("未收到相关款项")),
  });

  /** For `before` of another code: whoever has paid by the last one, or may have, does not get to see it. */
  async function isOwed() {
    const { hasReceived } = (await ask()).data;
    if (hasReceived) received();
    return !hasReceived;
  }
  return { check, isOwed };
}
