/** Taking an order of the hall: the first who may have it has it. */
import { refuse } from "../refusal";
import type { Engineer } from "./engineers";
import { isFree, orderOf, type Order } from "./orders";
import { pauseLeft } from "./standing";
import type { World } from "./world";

export const TOO_LATE = "来晚啦，订单已有所属，手慢无手慢无~";

/** The order as long as nobody has it. */
export function freeOrder(world: World, engineer: Engineer, orderNo: string): Order {
  const order = orderOf(world, orderNo);
  if (order.engineerId === engineer.id) refuse("您已接下该订单，请在订单列表中查看");
  if (order.closed) refuse("该订单已关闭");
  return isFree(order) ? order : refuse(TOO_LATE);
}

export function refuseIfLimited({ limits, info, hall }: Engineer) {
  if (info.isOffline) refuse("您的账号已被拉黑，不能接单");
  if (info.vacationStatus) refuse("您正在休假中，请先开启接单");
  if (hall.warning.desc) refuse("您有未处理的服务预警，暂时不能接单");
  if ((limits.accept?.time ?? 0) > 0) refuse("您目前处于拉黑暂停接单状态");
}

/** The order leaves the hall and stands with the engineer. */
export function give(world: World, order: Order, engineerId: number, price = order.price) {
  Object.assign(order, { engineerId, price, takenAt: world.now() });
}

export function grab(world: World, engineer: Engineer, orderNo: string) {
  const order = freeOrder(world, engineer, orderNo);
  refuseIfLimited(engineer);
  if ((engineer.limits.grab?.time ?? 0) > 0) refuse("您目前处于限制不可抢单状态");
  const pause = pauseLeft(world, engineer);
  if (pause) refuse(`因您的拒单行为，需在${pause}后才可重新接单！`);
  if (order.kind !== "grab") refuse("该订单需要报价，不能直接抢单");
  give(world, order, engineer.id);
}

/** Accepts or refuses an order that was offered to him alone. */
export function answerBargain(world: World, engineer: Engineer, bargainId: number, agrees: boolean) {
  const order = world.orders.find(({ bargain }) => bargain?.id === bargainId);
  if (!order?.bargain || order.bargain.engineerId !== engineer.id) return refuse("没有找到该议价");
  if (!isFree(order) || order.bargain.refused) refuse("该议价已失效");
  if (agrees) give(world, order, engineer.id);
  else order.bargain.refused = true;
}

/** What the engineer has to do. */
export const ordersOf = (world: World, engineer: Engineer) =>
  world.orders.filter((order) => order.engineerId === engineer.id && !order.closed);
