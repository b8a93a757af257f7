import { $apis } from "@/apis";
import { useSubmit } from "@/common/submit";
import { toast } from "@/common/utils";
import { filledForm, forgetFilledForm, noteSent } from "@/config/filledForms";
import { events, reportProgramError, useOnceCurrent, usePage } from "@/kit";
import { forgetForm } from "@/pages/common/forms/draft";
import { backToOrder, leaveOnceWrittenOff } from "./backToOrder";
import { hasHandedIn } from "./jobProof";
import { forgetReportedRepair } from "./reportedRepair";
import { useVisit } from "./visit";

interface Proof {
  /** The code that the customer has given the engineer. */
  writeOffCode?: string;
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
  const { visit, isOpen } = useVisit(orderNo);

  const { busy, submit: send } = useSubmit({
    async before() {
      if (!(await isOpen())) return false;
      // What the customer has signed for another visit doesn't count for this one.
      if (filledForm(orderNo)?.visit === visit.value) return (await mayGoOut?.()) ?? true;
      toast("没有找到该订单的核销信息，请返回重新提交核销");
      return false;
    },
    send: $apis.writeOff,
    // The form's own files are the proof, so `wasReceived` needs nothing from before.
    known: () => Promise.resolve(null),
    wasReceived: hasHandedIn,
    whereToLook: "订单详情",
    done: "核销成功",
    showsSuccess: true,
    // If the app ends before the answer, the page opens again and has to say that the order is written off.
    journal: {
      async read() {
        const { body, sentAt } = filledForm(orderNo) ?? {};
        return body && sentAt ? { args: [body], known: null, at: sentAt } : undefined;
      },
      write: (attempt) => noteSent(orderNo, attempt?.at),
    },
    after() {
      forgetReportedRepair();
      forgetFilledForm(orderNo);
      // The page with the form may not be open any more.
      for (const form of ["completion", "rework"]) forgetForm(`${form}/${orderNo}`).catch(reportProgramError);
      events.emit("updateOrderInfo", { from: "writeOff", orderNo });
    },
    async leave(answer) {
      await beforeLeaving?.(answer?.data ?? {});
      onceCurrent(backToOrder);
    },
  });
  leaveOnceWrittenOff(orderNo, () => busy.value);

  const submit = (proof: Proof) => send({ ...filledForm(orderNo)?.body, orderNo, ...proof });
  return { orderNo, submit };
}
