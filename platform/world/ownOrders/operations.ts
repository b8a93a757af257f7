// The operations that an engineer can do with an order at present. The app shows them as buttons.
import type { Operates } from "@/apis/records/order";
import type { Engineer } from "../engineers";
import { wantsLockRecord } from "../locks";
import { areMaterialsSettled, customerPays, hasReceived } from "./charges";
import { mayUseParts, repairsWithOwnParts } from "../parts";
import { factsOf } from "./facts";
import { inspectionOf, risksOf } from "./inspection";
import type { Stage } from "./job";
import { may, type Move, type OwnOrder } from "./moves";

interface Operation {
  /** The key by which the app knows the operation. */
  key: string;
  label: string | ((order: OwnOrder) => string);
  isOffered(order: OwnOrder, engineer: Engineer): boolean;
}

const move = (key: string, label: Operation["label"], name: Move): Operation => ({
  key,
  label,
  isOffered: (order) => may(order, name),
});

/** Returns an operation that is offered in the given stages, if `isOffered` also allows it. */
const at = (
  stages: Stage[],
  key: string,
  label: string,
  isOffered: Operation["isOffered"] = () => true,
): Operation => ({
  key,
  label,
  isOffered: (order, engineer) => stages.includes(order.job.stage) && isOffered(order, engineer),
});

const TO_DO: Stage[] = ["accepted", "suspended", "appointed", "signedIn"];
const AT_THE_DOOR: Stage[] = ["signedIn"];
const DONE: Stage[] = ["writtenOff", "finished", "paid"];

const measuresCurtains = ({ type, category }: OwnOrder) => type === 2 && category === 2;
const leadsOthers = (_: OwnOrder, { info }: Engineer) => info.appRole !== "engineer";

/** All operations, in the order of their buttons. */
const OPERATIONS: Operation[] = [
  move("acceptOrder", "接单", "accept"),
  move("refuseOrder", "拒单", "turnDown"),
  at(AT_THE_DOOR, "installConfirm", "锁体确认", wantsLockRecord),
  move("writeOff", "核销", "complete"),
  move("signIn", "上门打卡", "signIn"),
  // The label must be "预约" for the first booking: the app takes any other for a change.
  move("appointOrder", ({ job }) => (job.visit ? "改约" : "预约"), "appoint"),
  move("call", "联系客户", "call"),
  at(["dispatched", "accepted", "appointed"], "dispatchEngineer", "指派师傅", leadsOthers),
  at(TO_DO, "applyExtraFee", "申请费用"),
  at(AT_THE_DOOR, "chargeCustomer", "向客户收费", (order) => customerPays(order) && !hasReceived(order)),
  at(
    AT_THE_DOOR,
    "chargingStation",
    "充电桩收费",
    (order) => order.category === 14 && !areMaterialsSettled(order),
  ),
  at(AT_THE_DOOR, "inspection", "签收验货", (order) => inspectionOf(order).isDue),
  at(AT_THE_DOOR, "riskConfirm", "风险告知确认", (order) => risksOf(order).isDue),
  at(AT_THE_DOOR, "saveMeasureData", "录入测量", measuresCurtains),
  at(DONE, "checkMeasureDetail", "测量详情", measuresCurtains),
  at(AT_THE_DOOR, "applyParts", "申请配件", ({ type }) => type === 0),
  at(
    ["writtenOff", "finished"],
    "modifyPartsMall",
    "申请配件费",
    (order) => repairsWithOwnParts(order) && mayUseParts(order),
  ),
  at(AT_THE_DOOR, "technologySupport", "技术支持"),
  at(TO_DO, "contactCustomerService", "联系客服"),
  at(["accepted", "suspended", "appointed"], "applyReassignOrClose", "申请改派/关单"),
  move("cancelOrder", "取消安装", "cancel"),
  move("giveUp", "放弃订单", "giveUp"),
  at(["finished", "paid"], "orderSettle", "结款"),
  at(DONE, "installShow", "晒单"),

  // Not shown as a button: the order's page has its own link for it.
  at(DONE, "addThirdpartyFiveStarPic", "上传好评图", (order) => Boolean(factsOf(order).shopFiveStarReward)),
  // Not shown as buttons: the app offers these after a call.
  move("delayAppoint", "异常挂起", "suspend"),
  move("appointFailed", "预约失败", "reportNoContact"),
];

export function operatesOf(engineer: Engineer, order: OwnOrder): Operates {
  const offered = OPERATIONS.filter(({ isOffered }) => isOffered(order, engineer));
  return Object.fromEntries(
    offered.map(({ key, label }) => [key, typeof label === "string" ? label : label(order)]),
  );
}
