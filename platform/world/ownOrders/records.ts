// Records of an engineer's order: the row in a list, and all details for the order's page.
import type { OrderDetailAnswer } from "@/apis/catalogue/ownOrders";
import type { Order as OrderRow, OrderProgress } from "@/apis/records/order";
import { customerVideos } from "../customerVideos";
import { engineerById, type Engineer } from "../engineers";
import { FEE_RULES, orderCommon } from "../orderRecord";
import { secondsUntil, timeText } from "../times";
import type { World } from "../world";
import { customerPhone } from "./calls";
import { formOf } from "./completion";
import { factsOf } from "./facts";
import { isOverdue, stageOf, visitText, type Job } from "./job";
import type { OwnOrder } from "./moves";
import { operatesOf } from "./operations";
import { shareOf } from "./orderPage";
import { returnOf } from "./partsReturn";
import { supportOf } from "./support";
import { workRecordOf } from "./workRecord";

function shared(world: World, order: OwnOrder, origin: string) {
  const { job, customer } = order;
  const { status, name } = stageOf(job);
  const common = orderCommon(order, origin);
  return {
    ...common,
    wmxOrderNo: order.orderNo,
    status: String(status),
    statusDesc: name,
    category: String(order.category),
    customerName: customer.name,
    cityAddress: common.address,
    appointTime: job.visit && visitText(job.visit),
    changeAppointTimes: job.visitChanges,
    timeout: isOverdue(job, world.now()) ? "1" : "0",
    nextOpLeftTime: secondsUntil(job.dueAt, world.now()),
    ...supportOf(order),
    ...factsOf(order),
  };
}

export function orderRow(world: World, engineer: Engineer, order: OwnOrder, origin: string): OrderRow {
  const { orderNo, job } = order;
  return {
    ...shared(world, order, origin),
    orderNo,
    operates: operatesOf(engineer, order),
    engineerName: engineerById(world, job.engineerId)?.info.name,
    remindFlag: job.urgedAt !== undefined,
    finishFailReason: returnOf(order).sentAgainBecause,
  };
}

const contactOf = (order: OwnOrder) => ({
  customerPhone: customerPhone(order),
  engineerToCustomerSms: `您好，我是${order.products[0]?.productTypeName ?? "您的订单"}的上门师傅，请问什么时间方便上门？`,
  contactMobile: "4008001234",
});

function dueText({ dueAt, visit }: Job, now: Date): string {
  if (!dueAt) return "";
  const step = visit ? "上门打卡" : "预约";
  return dueAt < now ? `应于${timeText(dueAt)}前完成${step}` : `请于${timeText(dueAt)}前完成${step}`;
}

function progressOf(job: Job, now: Date): OrderProgress {
  const { status } = stageOf(job);
  const steps = job.log.map(({ at, what, late }, index) => [
    `step${index + 1}`,
    {
      desc: what,
      time: timeText(at),
      timeoutFlag: late,
      active: true,
      // The app shows the hint at every step with the present status, so only the last step gets one.
      status: index === job.log.length - 1 ? status : undefined,
    },
  ]);
  return {
    timeAxisInfo: {
      ...Object.fromEntries(steps),
      status: String(status),
      timeoutHint: { text: { msg: dueText(job, now) } },
    },
    timeoutDesc: isOverdue(job, now) ? "已超时" : "",
    serviceTrackHistory: job.log.map(({ at, what }) => `[${timeText(at)}] ${what}`),
  };
}

/** Returns the answer for an order's page. Topics with their own fields in the record add them here. */
export const orderDetail = (
  world: World,
  engineer: Engineer,
  order: OwnOrder,
  origin: string,
): OrderDetailAnswer => ({
  installFields: formOf(order),
  orderDetail: {
    ...workRecordOf(order, origin),
    ...FEE_RULES,
    ...contactOf(order),
    ...progressOf(order.job, world.now()),
    ...shareOf(world, engineer, order),
    orderRemark: order.remark ? [order.remark] : [],
    servicesRemark: [],
    userVideos: customerVideos(world, order, origin),
    ...shared(world, order, origin),
  },
  operates: operatesOf(engineer, order),
});
