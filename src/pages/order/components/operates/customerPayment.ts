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
export function usePaymentCheck(send: () => Promise<{ data: { hasReceived: Flag } }>, received: () => void) {
  const { submit } = useSubmit({
    send,
    after: (answer) => (answer?.data.hasReceived ? received() : toast("未收到相关款项")),
  });
  return submit;
}
