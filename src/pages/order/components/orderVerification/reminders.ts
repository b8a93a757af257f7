// Dialogs of the completion page: reminders when it opens, and questions before the form is submitted.
import { $apis } from "@/apis";
import type { WriteOffInfo } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import { hasAmount } from "@/common/money";
import { goOtherPage } from "@/common/utils";
import { reportProgramError, useDialogs } from "@/kit";
import HConfirm from "@/pages/common/dialogs/HConfirm.vue";
import { $store } from "@/store";
import { REFUSED } from "../../extraFeeList";
import { remindsOfFees } from "./fees";

export function useReminders(orderNo: string) {
  const { ask } = useDialogs();

  async function remindOfFees({ isDyOrder }: WriteOffInfo) {
    const answer = await ask(HConfirm, {
      htmlText:
        '若师傅在服务过程中向客户<b style="color: #C8400F">线下收取额外费用</b>，请务必如实登记，避免后续产生费用争议。',
      showCloseBtn: false,
      buttonCancel: "没有收取",
      buttonConfirm: "去登记",
    });
    if (answer === "confirm")
      goOtherPage({ path: "extraFeeApplyIndex", query: { orderNo, type: "customer" } });
    if (answer === "cancel") {
      $store.commit("SET_CUSTOMER_EXTRA_FEE_RECORD", { orderNo, feeList: [], isDy: isDyOrder });
    }
  }

  /**
   * Resolves with whether to complete the order without an extra fee. Asks if no application is under review or
   * approved, because finished orders accept no new ones.
   */
  async function mayGoWithoutFee(): Promise<boolean> {
    // If the applications can't be loaded, ask the engineer, too.
    const found = await $apis.applyExtraFeeListApi({ orderNo }).catch(reportProgramError);
    if (listOf(found?.data.list).some(({ status }) => Number(status) !== REFUSED)) return true;
    const answer = await ask(HConfirm, {
      text: "您选择了需要申请加费，但没有查到该订单审核中或已通过的加费申请。订单核销后不能再申请。",
      showCloseBtn: false,
      buttonCancel: "继续核销",
      buttonConfirm: "去申请",
    });
    if (answer === "confirm") goOtherPage({ path: "extraFeeApplyIndex", query: { orderNo } });
    return answer === "cancel";
  }

  async function remind(info: WriteOffInfo) {
    if (info.showLockMesaureMask) await ask(import("./VerifyHintDialog.vue"));
    if (hasAmount(info.shopFiveStarReward)) await ask(import("./GoodReviewDialog.vue"), { orderNo });
    if (remindsOfFees(info)) await remindOfFees(info);
  }

  /** Asks whether to use answers that were saved on another phone and differ from those entered here. */
  const prefersSaved = async () =>
    (await ask(HConfirm, {
      text: "这个订单在其他设备上保存过新的核销内容，与本机填写的不一致。",
      showCloseBtn: false,
      buttonCancel: "保留本机内容",
      buttonConfirm: "使用新保存的",
    })) === "confirm";

  return { remind, remindOfFees, mayGoWithoutFee, prefersSaved };
}
