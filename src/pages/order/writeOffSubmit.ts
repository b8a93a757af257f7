import { $apis } from "@/apis";
import type { ServerRecord } from "@/apis/types";
import { useSubmit } from "@/common/submit";
import { toast } from "@/common/utils";
import { ORDERSTATUS } from "@/config/map";
import { mixinOrderVerification } from "@/config/mixin";
import type { WriteOffBody } from "@/config/writeOffBody";
import { events, reportProgramError, storage, useIsCurrentPage, usePage } from "@/kit";
import { forgetDraft } from "@/pages/common/forms/draft";
import { forgetUnsentFiles } from "@/pages/common/media/unsentFiles";
import { backToOrder, leaveOnceWrittenOff } from "./backToOrder";
import { orderNow } from "./operates/orderNow";

type FilledForm = WriteOffBody & { orderNo: string };

interface Proof {
  /** 1: no code has to prove that the customer is content. */
  forceWriteOff?: 1;
}

interface Steps {
  /** Asked first: only a true answer lets the form go out. */
  mayGoOut?(): Promise<boolean>;
  /** What the engineer has to see before he leaves the page. */
  beforeLeaving?(answer: { qrCode?: string }): Promise<unknown>;
}

/** One place holds the form of whichever order was filled in last. */
const FORM = "willSubmitVerificationData";
const isFormOf = (orderNo: string) => String((storage.get<ServerRecord>(FORM) || {}).orderNo) === orderNo;

/** Deletes the filled completion form, which contains customer data, once it has been handed in. */
export function forgetFormOf(orderNo: string) {
  if (isFormOf(orderNo)) storage.remove(FORM);
}

/** After an app restart, the pages of these forms are not open and cannot delete their own entries. */
async function forgetDraftsOf(orderNo: string) {
  for (const form of [`completion/${orderNo}`, `repairFeedback/${orderNo}`]) {
    await forgetDraft(form);
    await forgetUnsentFiles(form);
  }
}

function hasFormOf(orderNo: string): boolean {
  if (isFormOf(orderNo)) return true;
  toast("没有找到该订单的核销信息，请返回重新提交核销");
  return false;
}

async function hasWrittenOff(orderNo: string): Promise<boolean> {
  const { status } = await orderNow(orderNo);
  return status === ORDERSTATUS.INSTALLED || status === ORDERSTATUS.FINISH;
}

/** The end of a job, on both pages that follow the completion form: sends that form with the customer's word for it. */
export function useWriteOff({ mayGoOut, beforeLeaving }: Steps = {}) {
  const { orderNo = "" } = usePage().options;
  const isOnTop = useIsCurrentPage();
  const { queryData, writeOffCode, getSubmitObj } = mixinOrderVerification();

  const { busy, submit: send } = useSubmit({
    before: async (_form: FilledForm) => hasFormOf(orderNo) && ((await mayGoOut?.()) ?? true),
    send: (form: FilledForm) => $apis.writeOff(form),
    wasReceived: () => hasWrittenOff(orderNo),
    done: "核销成功",
    after() {
      storage.remove("ysReport");
      forgetFormOf(orderNo);
      forgetDraftsOf(orderNo).catch(reportProgramError);
      events.emit("updateOrderInfo", { from: "writeOff", orderNo });
    },
    async next(answer) {
      toast(answer?.msg || "核销成功");
      await beforeLeaving?.(answer?.data ?? {});
      if (isOnTop()) backToOrder();
    },
  });
  leaveOnceWrittenOff(orderNo, () => busy.value);

  const submit = (proof?: Proof) => send({ ...getSubmitObj(), orderNo, ...proof });
  return { orderNo, queryData, writeOffCode, submit };
}
