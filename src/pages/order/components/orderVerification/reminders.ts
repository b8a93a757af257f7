/** What the engineer has to see or answer when the form has come, one after the other. */
import type { WriteOffInfo } from "@/apis/catalogue";
import { goOtherPage } from "@/common/utils";
import { useDialogs } from "@/kit";
import HConfirm from "@/pages/common/dialogs/HConfirm.vue";
import { $store } from "@/store";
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

  async function remind(info: WriteOffInfo) {
    if (info.showLockMesaureMask) await ask(import("./VerifyHintDialog.vue"));
    if (info.shopFiveStarReward) await ask(import("./GoodReviewDialog.vue"), { orderNo });
    if (remindsOfFees(info)) await remindOfFees(info);
  }

  /** The answers saved on another phone differ from those entered here. */
  const prefersSaved = async () =>
    (await ask(HConfirm, {
      text: "这个订单在其他设备上保存过新的核销内容，与本机填写的不一致。",
      showCloseBtn: false,
      buttonCancel: "保留本机内容",
      buttonConfirm: "使用新保存的",
    })) === "confirm";

  return { remind, remindOfFees, prefersSaved };
}
