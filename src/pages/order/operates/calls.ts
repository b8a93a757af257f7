/*
 * Runs a call to the customer as a chain of dialogs. The data for the call is loaded first, then a
 * loop opens one dialog after another, each naming its successor in its result. What a dialog
 * learns is merged into `call`, which the later ones receive.
 */
import { $apis } from "@/apis";
import type { AppointInfo } from "@/apis/catalogue";
import { wasRefused } from "@/apis/failureText";
import { reportProgramError, withLoadingMask } from "@/kit";
import AppointFailDialog from "../components/operates/AppointFailDialog.vue";
import CallDialog from "../components/operates/CallDialog.vue";
import CheckCallRecordDialog from "../components/operates/CheckCallRecordDialog.vue";
import DialSuccessDialog from "../components/operates/DialSuccessDialog.vue";
import GetCustomerCall from "../components/operates/GetCustomerCall.vue";
import UploadRecordDialog from "../components/operates/UploadRecordDialog.vue";
import { engineersOf, withOutlet } from "../engineers";
import { callOf, choicesIn, type CallDialogName, type CallStep, type CustomerCall } from "./callDialogFlow";
import type { Operation, OperatedOrder } from "./work";

const loadInfo = (orderNo: string) =>
  withLoadingMask("获取信息中", async () => (await $apis.getAppointMembersAndMobile({ orderNo })).data);

/**
 * Loads the data for a call. If that fails, uses the number in the order's record, so that the engineer can still call.
 */
async function infoForCall({ orderNo, order }: OperatedOrder): Promise<AppointInfo> {
  try {
    return await loadInfo(orderNo);
  } catch (failure) {
    // Not every kind of order record has this field.
    const mobile = "customerPhone" in order ? order.customerPhone : undefined;
    // A refusal is the servers' decision about this order, so it is passed on even if a number is
    // known.
    if (!mobile || wasRefused(failure)) throw failure;
    reportProgramError(failure);
    // Null members mark the data as incomplete, so `appointDialog` loads it again.
    return { mobile, isVirtualMobile: mobile.includes("转分机") ? 1 : 0, members: null };
  }
}

/** Calls the customer and opens the dialogs that follow, one after the other. Closing a dialog ends the sequence. */
export const callCustomer: Operation = async (work) => {
  const { orderNo, order, operates, ask, choose } = work;
  let info = await infoForCall(work);
  // A function, because `info` may be replaced before the engineers are needed.
  const engineers = () => withOutlet(engineersOf(info.members));
  let call: CustomerCall = { ...callOf(info), customerName: info.customerName || order.customerName };

  // Functions, so that each dialog reads `call` as it is when it opens.
  const dialogs: Record<CallDialogName, () => Promise<CallStep | undefined> | void> = {
    callDialog: () => choose(CallDialog, { orderNo, call, engineers: engineers() }),
    // With nothing to choose, the sequence ends after the call.
    dialSuccessDialog: () =>
      choicesIn(operates).length ? choose(DialSuccessDialog, { orderNo, call, operates }) : undefined,
    checkCallRecordDialog: () => choose(CheckCallRecordDialog, { orderNo, call }),
    uploadRecordDialog: () => choose(UploadRecordDialog, { orderNo, call }),
    getCustomerCall: () => choose(GetCustomerCall, { orderNo, call }),
    appointFailDialog: () => choose(AppointFailDialog, { orderNo }),
    appointDialog: async () => {
      // Booking needs the engineers; if this load fails too, the whole operation fails.
      if (!info.members) info = await loadInfo(orderNo);
      const { appointTime } = order;
      const visit = { orderNo, engineers: engineers(), info, appointTime };
      await ask(import("../components/operates/AppointDialog.vue"), visit);
    },
    undecidedAppointDialog: async () =>
      void (await ask(import("../components/operates/UndecidedAppointDialog.vue"), { orderNo })),
  };

  let next: CallDialogName | undefined = "callDialog";
  while (next) {
    // A closed dialog or one without a result gives an empty step, whose missing `next` ends the
    // loop.
    const step: CallStep | undefined = (await dialogs[next]()) ?? {};
    // Carries `choice` or `realPhone`, for example, from one dialog to those after it.
    call = { ...call, ...step };
    next = step.next;
  }
};
