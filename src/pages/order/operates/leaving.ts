/*
 * Opens the dialogs for refusing, cancelling or giving up an order; the last two share one dialog
 * and differ in title.
 */
import type { Operation } from "./work";

export const refuseOrder: Operation = ({ orderNo, from, ask }) =>
  ask(import("../components/operates/RefuseDialog.vue"), { orderNo, from });

const leaveAs =
  (title: "取消安装" | "放弃订单"): Operation =>
  ({ orderNo, from, ask }) =>
    ask(import("../components/operates/CancelOrderDialog.vue"), { title, orderNo, from });

export const cancelOrder = leaveAs("取消安装");
export const giveUp = leaveAs("放弃订单");
