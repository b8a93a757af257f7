import { wasRefused } from "@/apis/failureText";
import { showFailure } from "@/common/showFailure";
import { toast } from "@/common/utils";
import {
  events,
  messages,
  onShow,
  reportProgramError,
  showAgain,
  throttle,
  useBusy,
  useDialogs,
  useIsCurrentPage,
} from "@/kit";
import { useAcceptOrder } from "./accept";
import { appointOrder } from "./appoint";
import { callCustomer } from "./calls";
import { contactCustomerService, technologySupport } from "./contacts";
import { chargeCustomer, chargingStation } from "./fees";
import { cancelOrder, giveUp, refuseOrder } from "./leaving";
import { applyExtraFee, applyParts, dispatchEngineer, openPage, openReassign } from "./pages";
import { whyPointless } from "./orderNow";
import type { HostPage, OperatedOrder, Operation, Work } from "./work";
import { writeOff } from "./writeOff";

/** Operations by the servers' keys. `appointFailed` and `delayAppoint` are missing because they only follow a call. */
const OPERATIONS: Record<string, Operation> = {
  call: callCustomer,
  refuseOrder,
  appointOrder,
  dispatchEngineer,
  inspection: openPage("signAndExamine", ({ order }) => ({ category: order.category })),
  riskConfirm: openPage("orderRiskConfirm"),
  cancelOrder,
  giveUp,
  applyReassign: openReassign,
  applyClose: openReassign,
  applyReassignOrClose: openReassign,
  writeOff,
  applyExtraFee,
  chargeCustomer,
  chargingStation,
  technologySupport,
  contactCustomerService,
  saveMeasureData: openPage("orderMeasuring"),
  checkMeasureDetail: openPage("measuringDetail"),
  orderSettle: openPage("orderSettleDetail"),
  signIn: openPage("doorClock"),
  modifyPartsMall: openPage("editPartInfoPage"),
  installConfirm: openPage("ysLockInfoRecord"),
  applyParts,
};

/** Operations whose dialogs close once the order no longer offers them. The others go on after the order has changed. */
const ONLY_IF_OFFERED = ["refuseOrder", "cancelOrder", "giveUp"];

/** Operations that only open a page. They also work right after another tap. */
const AT_ONCE = ["signIn", "modifyPartsMall", "installConfirm"];

interface HostOptions {
  /** Opens the page's dialog for the video of the fault. */
  onRepairVideo?(orderNo: string): void;
}

/**
 * Returns `operate`, which carries out what the servers offer on an order: `operate({ orderNo, order, operates },
 * "call")`. Operations run one at a time, and a mask or a dialog covers the page, so that a tap in between can't start
 * one for another order. Each operation keeps the order with which it started.
 */
export function useOrderOperates(from: HostPage, { onRepairVideo }: HostOptions = {}) {
  const dialogs = useDialogs();
  const isCurrentPage = useIsCurrentPage();
  const operations: Record<string, Operation> = { ...OPERATIONS, acceptOrder: useAcceptOrder() };
  const seenNotices: Work["seenNotices"] = new Set();
  let running: Work | undefined;

  // Close the dialogs of an operation that has become pointless. The page is also shown again after a refusal.
  onShow(async () => {
    const work = running;
    if (!work) return;
    const step = ONLY_IF_OFFERED.includes(work.key) ? work.key : undefined;
    const reason = await whyPointless(work.orderNo, step).catch(reportProgramError);
    if (!reason || work !== running) return;
    dialogs.closeAll();
    // After a refusal the servers have already said why.
    if (!messages.toast) toast(reason);
  });

  async function carryOut(subject: OperatedOrder, key: string) {
    const { orderNo } = subject;
    const work: Work = {
      ...subject,
      ...dialogs,
      key,
      from,
      isCurrentPage,
      seenNotices,
      changed: () => events.emit("updateOrderInfo", { orderNo }),
      askRepairVideo: () => onRepairVideo?.(orderNo),
    };
    running = work;
    try {
      await operations[key]?.(work);
    } catch (failure) {
      showFailure(failure);
      // Usually somebody else has changed the order, or has it now, so reload it.
      if (wasRefused(failure)) showAgain();
    } finally {
      if (running === work) running = undefined;
    }
  }
  const { run: carryOutAlone } = useBusy(carryOut);

  return {
    operate(subject: OperatedOrder, key: string) {
      if (AT_ONCE.includes(key)) return void carryOut(subject, key);
      throttle(() => carryOutAlone(subject, key), 1000);
    },
  };
}
