import { ref, shallowRef } from "vue";
import { $apis } from "@/apis";
import { listOf } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import { money } from "@/common/money";
import { useSubmit } from "@/common/submit";
import { toast } from "@/common/utils";
import { withLoadingMask, reportProgramError, useDialogs } from "@/kit";
import HConfirm from "@/pages/common/dialogs/HConfirm.vue";
import { paidBefore, settledBy, type ChargedFees } from "../../extraFeeApplyIndex";
import { UNKNOWN } from "../operates/customerPayment";
import { keepOnPhone, type PendingFee } from "./pendingFees";

/** Returns whether the customer has paid; undefined if the servers don't say. */
export async function hasPaid(outTradeNo: string): Promise<boolean | undefined> {
  const status = (await $apis.queryYsePayResultApi({ outTradeNo })).data?.trade_status;
  return status ? status === "TRADE_SUCCESS" : undefined;
}

interface Charge {
  feeData: string;
  fees: PendingFee[];
}

/**
 * Charges the customer by a payment code. Prevents a second charge, even if the app was restarted before the payment.
 * `onPaid` gets the ids of the paid fees.
 */
export function useCustomerCharge(orderNo: string, onPaid: (sent: NumberLike[]) => unknown) {
  const { ask } = useDialogs();
  const last = keepOnPhone<ChargedFees & { outTradeNo: string }>(`charge/${orderNo}`);
  const isShown = ref(false);
  const payment = shallowRef({
    qrcodeUrl: "",
    outTradeNo: "",
    feeList: [] as { name: string; amount: NumberLike }[],
  });

  /** Returns whether to go on charging. Only the payment records show payments by a code on another phone. */
  async function isUnpaid(fees: PendingFee[]) {
    const { data } = await withLoadingMask("查询结果中", () => $apis.applyExtraFeeListApi({ orderNo }));
    const paid = paidBefore(fees, listOf(data.list));
    if (!paid.length) return true;
    const names = paid.map(({ record }) => `${record.reason || "附加费"} ¥${money(record.amount)}`);
    const answer = await ask(HConfirm, {
      title: "客户可能已付款",
      text: `客户已为该订单支付：${names.join("、")}。请勿重复收费。`,
      showCloseBtn: false,
      buttonCancel: "仍要收费",
      buttonConfirm: "移除已付费用",
    });
    if (answer === "confirm") void onPaid(paid.map(({ fee }) => fee.uid));
    return answer === "cancel";
  }

  /** `fees` are the current ones, if the engineer may have changed them since the code was shown. */
  async function finish(fees: PendingFee[] = []) {
    const charged = (await last.read()) ?? { sent: [] };
    await last.forget();
    isShown.value = false;
    return onPaid(settledBy(charged, fees));
  }

  const { submit: charge } = useSubmit({
    /** Shows no new code if the last one was paid, or may have been. */
    async before({ fees }: Charge) {
      const known = await last.read();
      const isPaid = known ? await hasPaid(known.outTradeNo).catch(reportProgramError) : false;
      if (isPaid) void finish(fees);
      else if (isPaid === undefined) toast(UNKNOWN);
      return isPaid === false && isUnpaid(fees);
    },
    send: ({ feeData }: Charge) => $apis.applyCustomerExtraFeeApi({ orderNo, feeData }),
    done: "",
    async after(answer, { fees }) {
      const { customerPayQrCode: qrcodeUrl = "", customerFeeList, outTradeNo = "" } = answer?.data ?? {};
      const sent = fees.map(({ uid }) => uid);
      const amounts = fees.map(({ amount }) => amount);
      if (outTradeNo) await last.write({ outTradeNo, sent, amounts });
      payment.value = { qrcodeUrl, outTradeNo, feeList: listOf(customerFeeList) };
      isShown.value = true;
    },
  });
  return { isShown, payment, charge, finish };
}
