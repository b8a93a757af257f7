import { ref, shallowRef } from "vue";
import { $apis } from "@/apis";
import { listOf } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import { useSubmit } from "@/common/submit";
import { toast } from "@/common/utils";
import { reportProgramError } from "@/kit";
import { UNKNOWN } from "../operates/customerPayment";
import { keepOnPhone } from "./pendingFees";

/** Nothing where the servers do not say. */
export async function hasPaid(outTradeNo: string): Promise<boolean | undefined> {
  const status = (await $apis.queryYsePayResultApi({ outTradeNo })).data?.trade_status;
  return status ? status === "TRADE_SUCCESS" : undefined;
}

interface Charge {
  feeData: string;
  /** Ids of the fees in it. */
  sent: NumberLike[];
}

/** Has the customer pay by a code: once, though the app may be gone when he does. */
export function useCustomerCharge(orderNo: string, onPaid: (sent: NumberLike[]) => unknown) {
  const last = keepOnPhone<{ outTradeNo: string; sent: NumberLike[] }>(`charge/${orderNo}`);
  const isShown = ref(false);
  const payment = shallowRef({
    qrcodeUrl: "",
    outTradeNo: "",
    feeList: [] as { name: string; amount: NumberLike }[],
  });

  async function finish() {
    const { sent = [] } = (await last.read()) ?? {};
    await last.forget();
    isShown.value = false;
    return onPaid(sent);
  }

  const { submit: charge } = useSubmit({
    /** Whoever has paid, or may have, does not get to see another code. */
    async before(_charge: Charge) {
      const known = await last.read();
      if (!known) return true;
      const isPaid = await hasPaid(known.outTradeNo).catch(reportProgramError);
      if (isPaid) void finish();
      else if (isPaid === undefined) toast(UNKNOWN);
      return isPaid === false;
    },
    send: ({ feeData }: Charge) => $apis.applyCustomerExtraFeeApi({ orderNo, feeData }),
    async after(answer, { sent }) {
      const { customerPayQrCode: qrcodeUrl = "", customerFeeList, outTradeNo = "" } = answer?.data ?? {};
      if (outTradeNo) await last.write({ outTradeNo, sent });
      payment.value = { qrcodeUrl, outTradeNo, feeList: listOf(customerFeeList) };
      isShown.value = true;
    },
  });
  return { isShown, payment, charge, finish };
}
