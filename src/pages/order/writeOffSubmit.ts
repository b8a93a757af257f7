import { $apis } from "@/apis";
import type { ServerRecord } from "@/apis/types";
import { useSubmit } from "@/common/submit";
import { toast } from "@/common/utils";
import { mixinOrderVerification } from "@/config/mixin";
import { FILLED_FORM, type WriteOffBody } from "@/config/writeOffBody";
import { events, reportProgramError, storage, useIsCurrentPage, usePage, withLoadingMask } from "@/kit";
import { backToOrder, leaveOnceWrittenOff } from "./backToOrder";
import { hasHandedIn } from "./jobProof";
import { forgetReportedRepair } from "./reportedRepair";
import { forgetDraftsOf, visitNumber } from "./visitDrafts";
import { useCurrentVisit } from "./visitForm";

type FilledForm = WriteOffBody & { orderNo: string };

interface Proof {
  /** 1: complete the order without a code from the customer. */
  forceWriteOff?: 1;
}

interface Steps {
  /** Checked first: the form is sent only if this returns true. */
  mayGoOut?(): Promise<boolean>;
  /** Shows something to the engineer before the page closes. */
  beforeLeaving?(answer: { qrCode?: string }): Promise<unknown>;
}

const isFormOf = (orderNo: string) =>
  String((storage.get<ServerRecord>(FILLED_FORM) || {}).orderNo) === orderNo;

/** Deletes the filled completion form, which contains customer data, once it has been submitted. */
export function forgetFormOf(orderNo: string) {
  if (isFormOf(orderNo)) storage.remove(FILLED_FORM);
}

function hasFormOf(orderNo: string): boolean {
  if (isFormOf(orderNo)) return true;
  toast("没有找到该订单的核销信息，请返回重新提交核销");
  return false;
}

/** Sends the completion form with the customer's confirmation. Used by both pages that follow that form. */
export function useWriteOff({ mayGoOut, beforeLeaving }: Steps = {}) {
  const { orderNo = "" } = usePage().options;
  const isCurrentPage = useIsCurrentPage();
  const { queryData, writeOffCode, getSubmitObj } = mixinOrderVerification();

  const visit = visitNumber(orderNo);
  const currentVisit = useCurrentVisit(orderNo);
  async function isSameVisit() {
    if ((await withLoadingMask("提交中", currentVisit)) === visit) return true;
    toast("订单的上门安排已变化，请返回重新提交核销");
    return false;
  }

  const { busy, submit: send } = useSubmit({
    before: async (_form: FilledForm) =>
      hasFormOf(orderNo) && (await isSameVisit()) && ((await mayGoOut?.()) ?? true),
    send: (form: FilledForm) => $apis.writeOff(form),
    // The form's own files are the proof, so nothing needs to be compared with.
    known: () => Promise.resolve(null),
    wasReceived: hasHandedIn,
    whereToLook: "订单详情",
    done: "核销成功",
    after() {
      forgetReportedRepair();
      forgetFormOf(orderNo);
      forgetDraftsOf(orderNo).catch(reportProgramError);
      events.emit("updateOrderInfo", { from: "writeOff", orderNo });
    },
    async next(answer) {
      toast(answer?.msg || "核销成功");
      await beforeLeaving?.(answer?.data ?? {});
      if (isCurrentPage()) backToOrder();
    },
  });
  leaveOnceWrittenOff(orderNo, () => busy.value);

  const submit = (proof?: Proof) => send({ ...getSubmitObj(), orderNo, ...proof });
  return { orderNo, queryData, writeOffCode, submit };
}
