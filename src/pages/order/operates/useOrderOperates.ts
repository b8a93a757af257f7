import { showFailure } from "@/common/showFailure";
import { events, throttle, useBusy, useDialogs, useIsCurrentPage } from "@/kit";
import { useAcceptOrder } from "./accept";
import { appointOrder } from "./appoint";
import { callCustomer } from "./calls";
import { contactCustomerService, technologySupport } from "./contacts";
import { chargeCustomer, chargingStation } from "./fees";
import { cancelOrder, giveUp, refuseOrder } from "./leaving";
import { applyExtraFee, applyParts, dispatchEngineer, openPage, openReassign } from "./pages";
import type { HostPage, OperatedOrder, Operation, Work } from "./work";
import { writeOff } from "./writeOff";

/** By the keys that the servers send; they offer `appointFailed` and `delayAppoint` too, which follow a call. */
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

/** They ask the servers without a mask: meanwhile the engineer may begin another one. */
const WITHOUT_MASK = ["applyExtraFee", "applyParts"];

/** They only open a page, so an action just before does not hold them up. */
const AT_ONCE = ["signIn", "modifyPartsMall", "installConfirm"];

interface HostOptions {
  /** The page opens its dialog for the video of the fault. */
  onRepairVideo?(orderNo: string): void;
}

/**
 * Carries out what the servers offer on an order: `operate({ orderNo, order, operates }, "call")`. One operation
 * with a mask or dialogs runs at a time; taps in between are dropped. Each keeps the order it began with.
 */
export function useOrderOperates(from: HostPage, { onRepairVideo }: HostOptions = {}) {
  const dialogs = useDialogs();
  const isOnTop = useIsCurrentPage();
  const operations: Record<string, Operation> = { ...OPERATIONS, acceptOrder: useAcceptOrder() };
  const told: Work["told"] = new Set();

  async function carryOut(subject: OperatedOrder, key: string) {
    const { orderNo } = subject;
    const work: Work = {
      ...subject,
      ...dialogs,
      from,
      isOnTop,
      told,
      changed: () => events.emit("updateOrderInfo", { orderNo }),
      askRepairVideo: () => onRepairVideo?.(orderNo),
    };
    try {
      await operations[key]?.(work);
    } catch (failure) {
      showFailure(failure);
    }
  }
  const { run: carryOutAlone } = useBusy(carryOut);

  return {
    operate(subject: OperatedOrder, key: string) {
      if (AT_ONCE.includes(key)) return void carryOut(subject, key);
      const start = WITHOUT_MASK.includes(key) ? carryOut : carryOutAlone;
      throttle(() => start(subject, key), 1000);
    },
  };
}
