// Handing orders over: the engineer asks the platform to give the order to another engineer or to close it.
import type { GiveUpOrder, HandBackConfig } from "@/apis/catalogue";
import { refuse } from "../../refusal";
import type { Engineer } from "../engineers";
import { areaOf, orderOf, type Order } from "../orders";
import { slice } from "../slice";
import { dayText } from "../times";
import type { World } from "../world";
import { VISIT_PERIODS } from "./job";
import { factsOf } from "./facts";
import { moveOn, orderFor, ownOrder } from "./moves";

const REASONS = {
  reassign: [
    "因消费者改约无法满足",
    "因消费者更改地址无法满足",
    "消费者预约时间无法满足",
    "消费者地址无法上门",
    "因个人原因无法提供服务",
    "不会安装此类项目",
  ],
  close: ["客户已取消订单", "客户已自行安装", "重复下单", "现场条件不满足且客户不愿意整改"],
};
const NOT_HELD_AGAINST = ["因消费者改约无法满足", "因消费者更改地址无法满足"];
const TOO_FAR = ["因消费者更改地址无法满足", "消费者地址无法上门"];

interface HandedOver {
  orderNo: string;
  day: string;
  heldAgainst: boolean;
}

const handedOverBy = slice<Engineer, HandedOver[]>(() => []);
/** Streets that the engineer has removed from their contract area. */
const droppedStreets = slice<Engineer, string[]>(() => []);

const thisMonth = (world: World, engineer: Engineer) =>
  handedOverBy(engineer).filter(({ day }) => day.slice(0, 7) === dayText(world.now()).slice(0, 7));

const streetOf = ({ customer }: Order) =>
  [...areaOf(customer), customer.street.replace(/\s*\d.*/, "")].join("|");

export function handingOverConfig(world: World, engineer: Engineer, orderNo: string): HandBackConfig {
  const order = ownOrder(world, engineer, orderNo);
  const before = thisMonth(world, engineer);
  return {
    reassignReasons: REASONS.reassign,
    closeReasons: REASONS.close,
    noResponseReasons: NOT_HELD_AGAINST,
    deleteAreaReasons: TOO_FAR,
    reassignCount: before.length,
    inResponseCount: before.filter(({ heldAgainst }) => heldAgainst).length,
    isTopCity: 1,
    city: streetOf(order),
    appointTimeConfig: Object.fromEntries(VISIT_PERIODS.entries()),
    operationConfig: {
      因消费者改约无法满足: { extraDate: 1 },
      因消费者更改地址无法满足: { extraAddress: 1 },
    },
  };
}

/** Ends the engineer's work on the order. They still see its record, with the result. */
export function handOver(world: World, engineer: Engineer, asked: GiveUpOrder) {
  const { orderNo, reason } = asked;
  const order = orderFor(world, engineer, orderNo, "giveUp");
  const isReassignment = asked.type === "reassign";
  if (!REASONS[isReassignment ? "reassign" : "close"].includes(reason)) refuse("请选择原因");
  if (!asked.pics) refuse("请上传证明图片");
  moveOn(world, order, "cancelled", `${isReassignment ? "申请改派" : "申请关单"}：${reason}`);
  if (!isReassignment) return;
  factsOf(order).statusDesc = "已改派";
  const heldAgainst = !NOT_HELD_AGAINST.includes(reason);
  handedOverBy(engineer).push({ orderNo, day: dayText(world.now()), heldAgainst });
}

export function dropStreet(world: World, engineer: Engineer, orderNo: string) {
  if (!handedOverBy(engineer).some((one) => one.orderNo === orderNo)) refuse("没有找到该订单的改派记录");
  const street = streetOf(orderOf(world, orderNo));
  const streets = droppedStreets(engineer);
  if (!streets.includes(street)) streets.push(street);
}
