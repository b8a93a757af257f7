import { computed, ref, shallowReactive, watch } from "vue";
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

const chargedFees = (fees: PendingFee[]): ChargedFees => ({
  sent: fees.map(({ uid }) => uid),
  amounts: fees.map(({ amount }) => amount),
});

interface Payment {
  qrcodeUrl: string;
  outTradeNo: string;
  feeList: { name: string; amount: NumberLike }[];
  charged?: ChargedFees;
}

const NO_PAYMENT: Payment = { qrcodeUrl: "", outTradeNo: "", feeList: [] };

/**
 * The payments that customers were asked for, by order number. All open pages of an order show its last code, and none
 * shows one that has been paid.
 */
const payments = shallowReactive(new Map<string, Payment>());

interface ChargeSettings {
  /** Checks the fees before the customer is charged. */
  before(): Promise<boolean>;
  /** Returns the fees that the page shows now. */
  fees(): PendingFee[];
  /** Gets the ids of the paid fees. */
  onPaid(sent: NumberLike[]): unknown;
}

/** Charges the customer by a payment code. Prevents a second charge, even if the app was restarted before the payment. */
export function useCustomerCharge(orderNo: string, settings: ChargeSettings) {
  const { ask } = useDialogs();
  const last = keepOnPhone<ChargedFees & { outTradeNo: string }>(`charge/${orderNo}`);
  const isOpen = ref(false);
  const payment = computed(() => payments.get(orderNo) ?? NO_PAYMENT);
  const isShown = computed({
    get: () => isOpen.value && payments.has(orderNo),
    set: (show) => (isOpen.value = show),
  });

  const isOutdated = () =>
    isShown.value && JSON.stringify(payment.value.charged) !== JSON.stringify(chargedFees(settings.fees()));
  watch(isOutdated, (isOld) => {
    if (!isOld) return;
    isOpen.value = false;
    toast("附加费有变动，请重新生成付款码");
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
    if (answer === "confirm") void settle(paid.map(({ fee }) => fee.uid));
    return answer === "cancel";
  }

  function settle(paid: NumberLike[]) {
    payments.delete(orderNo);
    return settings.onPaid(paid);
  }

  async function finish() {
    const charged = (await last.read()) ?? { sent: [] };
    await last.forget();
    return settle(settledBy(charged, settings.fees()));
  }

  const { submit: charge } = useSubmit({
    /** Shows no new code if the last one was paid, or may have been. */
    async before({ fees }: Charge) {
      if (!(await settings.before())) return false;
      const known = await last.read();
      const isPaid = known ? await hasPaid(known.outTradeNo).catch(reportProgramError) : false;
      if (isPaid) void finish();
      else if (isPaid === undefined) toast(UNKNOWN);
      return isPaid === false && isUnpaid(fees);
    },
    send: ({ feeData }: Charge) => $apis.applyCustomerExtraFeeApi({ orderNo, feeData }),
    done: "",
    async after(answer, { fees }) {
      const { customerPayQrCode: qrcodeUrl = "", customerFeeList, outTradeNo = "" } = answer?.data ?? {};
      const charged = chargedFees(fees);
      if (outTradeNo) await last.write({ outTradeNo, ...charged });
      payments.set(orderNo, { qrcodeUrl, outTradeNo, feeList: listOf(customerFeeList), charged });
      isOpen.value = true;
    },
  });
  return { isShown, payment, charge, finish };
}
