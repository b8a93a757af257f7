import { $apis } from "@/apis";
import AppointFailDialog from "../components/operates/AppointFailDialog.vue";
import CallDialog from "../components/operates/CallDialog.vue";
import CheckCallRecordDialog from "../components/operates/CheckCallRecordDialog.vue";
import DialSuccessDialog from "../components/operates/DialSuccessDialog.vue";
import GetCustomerCall from "../components/operates/GetCustomerCall.vue";
import UploadRecordDialog from "../components/operates/UploadRecordDialog.vue";
import { engineersOf, withOutlet } from "../engineers";
import { callOf, choicesIn, type CallDialogName, type CallStep } from "./callChain";
import { suspendOrder } from "./suspending";
import type { Operation } from "./work";

/** From the call to what comes of it, one dialog after the other; closing one ends it. */
export const callCustomer: Operation = async (work) => {
  const { orderNo, order, operates, ask, choose } = work;
  const { data: info } = await $apis.getAppointMembersAndMobile({ orderNo });
  const engineers = withOutlet(engineersOf(info.members));
  let call = callOf(info);

  const dialogs: Record<CallDialogName, () => Promise<CallStep | undefined> | void> = {
    callDialog: () => choose(CallDialog, { orderNo, call, engineers }),
    dialSuccessDialog: () =>
      choicesIn(operates).length ? choose(DialSuccessDialog, { orderNo, call, operates }) : undefined,
    checkCallRecordDialog: () => choose(CheckCallRecordDialog, { orderNo, call }),
    uploadRecordDialog: () => choose(UploadRecordDialog, { orderNo, call }),
    getCustomerCall: () => choose(GetCustomerCall, { orderNo, call }),
    appointFailDialog: () => choose(AppointFailDialog, { orderNo }),
    appointDialog: async () =>
      void (await ask(import("../components/operates/AppointDialog.vue"), {
        orderNo,
        engineers,
        info,
        appointTime: order.appointTime,
      })),
    undecidedAppointDialog: async () => void (await suspendOrder(work)),
  };

  let next: CallDialogName | undefined = "callDialog";
  while (next) {
    const step: CallStep | undefined = (await dialogs[next]()) ?? {};
    call = { ...call, ...step };
    next = step.next;
  }
};
