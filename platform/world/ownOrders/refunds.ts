// Refunds: merchants ask for their money back for an order that an engineer is working on.
import type { RefundApplication } from "@/apis/records/order";
import { refuse } from "../../refusal";
import type { Engineer } from "../engineers";
import { slice } from "../slice";
import { timeText } from "../times";
import type { World } from "../world";
import { visibleOrders } from "./lists";
import { closeOrder, may, type OwnOrder } from "./moves";

const refundOf = slice<OwnOrder, { asked?: RefundApplication }>(() => ({}));

const OUTCOMES = { 1: "已同意", 2: "已拒绝" } as const;

export function askForRefund(world: World, order: OwnOrder, reason: string) {
  if (!may(order, "close")) refuse("该订单不能申请退款");
  const state = refundOf(order);
  if (state.asked?.status === "0") refuse("该订单已有退款申请待处理");
  state.asked = {
    id: Number(order.orderNo) % 1_000_000,
    order_no: order.orderNo,
    status: "0",
    status_desc: "待处理",
    create_time: timeText(world.now()),
    product_name: order.products[0]?.productTypeName,
    refund_amount: order.price,
    refund_reason: reason,
  };
}

export const refundsOf = (world: World, engineer: Engineer): RefundApplication[] =>
  visibleOrders(world, engineer).flatMap((order) => refundOf(order).asked ?? []);

export const findRefunds = (world: World, engineer: Engineer, orderNo = "") =>
  refundsOf(world, engineer).filter(({ order_no }) => order_no.includes(orderNo));

/** The engineer accepts or refuses a refund. Accepting it closes the order. */
export function reviewRefund(world: World, engineer: Engineer, id: string, agrees: boolean, reason: string) {
  const order = visibleOrders(world, engineer).find((each) => String(refundOf(each).asked?.id) === id);
  const asked = order && refundOf(order).asked;
  if (!asked) return refuse("退款申请不存在");
  if (asked.status !== "0") return refuse("该退款申请已处理");
  asked.status = agrees ? "1" : "2";
  asked.status_desc = OUTCOMES[agrees ? 1 : 2];
  if (reason) asked.refuse_reason = reason;
  if (agrees) closeOrder(world, order.orderNo);
}
