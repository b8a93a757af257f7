import { $apis } from "@/apis";
import { useSubmit } from "@/common/submit";
import { toast } from "@/common/utils";
import { filledForm, forgetFilledForm } from "@/config/filledForms";
import { mixinOrderVerification } from "@/config/mixin";
import type { WriteOffBody } from "@/config/writeOffBody";
import { events, reportProgramError, useOnceCurrent, usePage, withLoadingMask } from "@/kit";
import { forgetForm } from "@/pages/common/forms/draft";
import { backToOrder, leaveOnceWrittenOff } from "./backToOrder";
import { hasHandedIn } from "./jobProof";
import { forgetReportedRepair } from "./reportedRepair";
import { isOfEarlierVisit } from "./visitForm";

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

/** Sends the completion form with the customer's confirmation. Used by both pages that follow that form. */
export function useWriteOff({ mayGoOut, beforeLeaving }: Steps = {}) {
  const { orderNo = "" } = usePage().options;
  const onceCurrent = useOnceCurrent();
  const { queryData, writeOffCode, getSubmitObj } = mixinOrderVerification();

  const { busy, submit: send } = useSubmit({
    async before(_form: FilledForm) {
      const filledAt = filledForm(orderNo)?.filledAt;
      // What the customer signed at an earlier visit doesn't count for this one.
      const isOld = async () => filledAt === undefined || isOfEarlierVisit(orderNo, filledAt);
      if (!(await withLoadingMask("提交中", isOld))) return (await mayGoOut?.()) ?? true;
      toast("没有找到该订单的核销信息，请返回重新提交核销");
      return false;
    },
    send: (form: FilledForm) => $apis.writeOff(form),
    // The form's own files are the proof, so `wasReceived` needs nothing from before.
    known: () => Promise.resolve(null),
    wasReceived: hasHandedIn,
    whereToLook: "订单详情",
    done: "核销成功",
    after() {
      forgetReportedRepair();
      forgetFilledForm(orderNo);
      // The page with the form may not be open any more.
      for (const form of ["completion", "rework"]) forgetForm(`${form}/${orderNo}`).catch(reportProgramError);
      events.emit("updateOrderInfo", { from: "writeOff", orderNo });
    },
    async next(answer) {
      toast(answer?.msg || "核销成功");
      await beforeLeaving?.(answer?.data ?? {});
      onceCurrent(backToOrder);
    },
  });
  leaveOnceWrittenOff(orderNo, () => busy.value);

  const submit = (proof?: Proof) => send({ ...getSubmitObj(), orderNo, ...proof });
  return { orderNo, queryData, writeOffCode, submit };
}
