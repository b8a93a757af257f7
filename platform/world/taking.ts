// Taking orders from the hall. The first engineer gets the order.
import { refuse } from "../refusal";
import type { Engineer } from "./engineers";
import { limitsOf } from "./limits";
import { isClosed, isFree, orderOf, type Order } from "./orders";
import { isAssignedTo, startJob } from "./ownOrders/moves";
import { isResting, pauseLeft, warningOf } from "./hallStatus";
import { isOnVacation } from "./teams";
import type { World } from "./world";

export const TOO_LATE = "来晚啦，订单已有所属，手慢无手慢无~";

/** Returns the order if nobody has taken it; otherwise refuses. */
export function freeOrder(world: World, engineer: Engineer, orderNo: string): Order {
  const order = orderOf(world, orderNo);
  if (isClosed(order)) refuse("该订单已关闭");
  if (isAssignedTo(order, engineer)) refuse("您已接下该订单，请在订单列表中查看");
  return isFree(order) ? order : refuse(TOO_LATE);
}

export function refuseIfLimited(world: World, engineer: Engineer) {
  const { info } = engineer;
  if (info.idAuth !== "1") refuse("实名认证通过后才能接单");
  if (info.isOffline) refuse("您的账号已被拉黑，不能接单");
  if (isOnVacation(world, engineer)) refuse("您正在休假中，请先开启接单");
  if (warningOf(world, engineer).desc) refuse("您有未处理的服务预警，暂时不能接单");
  if ((limitsOf(world, engineer).accept?.time ?? 0) > 0) refuse("您目前处于拉黑暂停接单状态");
  if (isResting(world, engineer)) refuse("您今日放弃过订单，明天才能继续报价和抢单");
}

export function grab(world: World, engineer: Engineer, orderNo: string) {
  const order = freeOrder(world, engineer, orderNo);
  refuseIfLimited(world, engineer);
  if ((limitsOf(world, engineer).grab?.time ?? 0) > 0) refuse("您目前处于限制不可抢单状态");
  const pause = pauseLeft(world, engineer);
  if (pause) refuse(`因您的拒单行为，需在${pause}后才可重新接单！`);
  if (order.kind !== "grab") refuse("该订单需要报价，不能直接抢单");
  if (!Number(engineer.info.isCareFreeService)) refuse("填写服务承诺、开启一口价模式后才能抢单");
  startJob(world, order, engineer.id);
}

/** Accepts or refuses the price of an exclusive order. */
export function answerBargain(world: World, engineer: Engineer, bargainId: number, agrees: boolean) {
  const order = world.orders.find(({ bargain }) => bargain?.id === bargainId);
  if (!order?.bargain || order.bargain.engineerId !== engineer.id) return refuse("没有找到该议价");
  if (!isFree(order) || order.bargain.refused) refuse("该议价已失效");
  if (agrees) startJob(world, order, engineer.id);
  else order.bargain.refused = true;
}
