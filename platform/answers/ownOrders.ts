// The engineer's orders: lists, details, tasks, and accepting an order.
import * as catalogue from "@/apis/catalogue";
import type { Order } from "@/apis/records/order";
import { answer } from "../answer";
import { pageOf } from "../world/lists";
import { findOrders, schedule, taskCounts, tasksOf, visitPeriods } from "../world/ownOrders/lists";
import { accept, ownOrder } from "../world/ownOrders/moves";
import { orderDetail, orderRow } from "../world/ownOrders/records";
import { findRefunds } from "../world/ownOrders/refunds";
import { remindersFor } from "../world/ownOrders/reminders";
import type { Engineer } from "../world/engineers";
import type { World } from "../world/world";

/** Lists that contain refunds or reminders instead of orders, by key. */
const OTHER_ROWS: Record<string, (world: World, engineer: Engineer, orderNo?: string) => object[]> = {
  channelRefund: findRefunds,
  otherRemind: remindersFor,
};

export default [
  answer(catalogue.getOrderDetail, ({ world, engineer, origin, body }) =>
    orderDetail(world, engineer, ownOrder(world, engineer, body.orderNo), origin),
  ),
  answer(catalogue.getOrderList, ({ world, engineer, origin, body }) => {
    const found = OTHER_ROWS[body.orderTypeLimit ?? ""]?.(world, engineer, body.keyword);
    if (found) return pageOf(found, body) as Order[];
    return pageOf(findOrders(world, engineer, body), body).map((order) =>
      orderRow(world, engineer, order, origin),
    );
  }),

  // Without `day`, returns the tasks of all days.
  answer(catalogue.orderTaskListApi, ({ world, engineer, origin, body }) => {
    const { day, taskType, appointTime } = body;
    const tasks = tasksOf(world, engineer, taskType, day);
    const shown = tasks.filter(({ job }) => !appointTime || String(job.visit?.period) === appointTime);
    return {
      tasks: shown.map((order) => orderRow(world, engineer, order, origin)),
      appointTimeList: visitPeriods(tasks),
    };
  }),
  answer(catalogue.orderTaskScheduleApi, ({ world, engineer }) => schedule(world, engineer)),
  answer(catalogue.getTaskCountsApi, ({ world, engineer }) =>
    Object.fromEntries(
      Object.entries(taskCounts(world, engineer)).map(([task, count]) => [`${task}Count`, count]),
    ),
  ),

  answer(catalogue.acceptOrder, ({ world, engineer, body }) => accept(world, engineer, body.orderNo)),
];
