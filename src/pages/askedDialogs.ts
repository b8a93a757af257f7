import { watch } from "vue";
import type { PartnerPromise } from "@/apis/records/order";
import { askOnTop, events } from "@/kit";
import { $store } from "@/store";

const isPromise = (asked: unknown): asked is PartnerPromise =>
  asked === "appoint" || asked === "quickInstall";

/**
 * Opens the dialogs that order cards and the platform's web pages ask for through the store or an event. They appear on
 * the current page, so that no page needs to contain them.
 */
export function openAskedDialogs() {
  events.on("OpenVacationDialog", () => void askOnTop(import("./common/order/VacationConfirm.vue")));
  events.on(
    "showServiceWarningConfirm",
    () => void askOnTop(import("./tabBar/home/components/dialogs/WarningHintConfirm.vue")),
  );
  events.on("openServiceCreditScore", () => {
    const hint = $store.state.serviceCreditScoreInfo;
    if (hint.maskHint) {
      void askOnTop(import("./tabBar/home/components/dialogs/CreditScoreHintDialog.vue"), { hint });
    }
  });

  // Both requests for a dialog are deleted from the store at once, so that the same one can be made again.
  watch(
    () => $store.state.curClickOrderFlagStr,
    ({ title, text }) => {
      if (!text) return;
      $store.commit("SET_CUR_CLICK_ORDER_FLAG_STR", "");
      void askOnTop(import("./common/order/OrderFlagHintCom.vue"), { title, text });
    },
  );
  watch(
    () => $store.state.showAsAppointDialogFlag,
    (promise) => {
      if (!promise) return;
      $store.commit("SET_SHOWASAPPOINTDIALOGFLAG", false);
      // Check the type, because web pages may store anything here.
      if (isPromise(promise)) void askOnTop(import("./common/order/TmallAsAppointDialog.vue"), { promise });
    },
  );
}
