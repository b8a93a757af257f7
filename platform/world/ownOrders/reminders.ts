// Reminders about things that have no deadline: rejected serial numbers and prices proposed by merchants.
import type { Reminder } from "@/apis/records/order";
import { offerOf } from "../bidding";
import type { Engineer } from "../engineers";
import { isFree } from "../orders";
import type { World } from "../world";
import { finishReviewOf } from "./finishReview";
import { visibleOrders } from "./lists";

const serialsToCorrect = (world: World, engineer: Engineer) =>
  visibleOrders(world, engineer).flatMap((order): Reminder[] => {
    const { isRejected, reason } = finishReviewOf(order);
    if (!isRejected) return [];
    return [{ remindType: "editSn", title: "序列号审核不通过", wmxOrderNo: order.orderNo, content: reason }];
  });

const pricesToAnswer = (world: World, engineer: Engineer) =>
  world.orders.flatMap((order): Reminder[] => {
    const price = isFree(order) && offerOf(order, engineer)?.counterPrice;
    if (!price) return [];
    const content = `商家希望以 ¥${price} 成交，请尽快答复`;
    return [{ remindType: "offerOrder", title: "商家议价", wmxOrderNo: order.orderNo, content }];
  });

export const remindersFor = (world: World, engineer: Engineer) => [
  ...serialsToCorrect(world, engineer),
  ...pricesToAnswer(world, engineer),
];
