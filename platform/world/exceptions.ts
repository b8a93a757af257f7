// Urgent notices about orders. The app shows them until the engineer has taken the next step.
import { randomInt } from "node:crypto";
import type { OrderException } from "@/apis/catalogue/reminders";
import type { Engineer } from "./engineers";
import { removeFirst } from "./lists";
import { addressOf } from "./orders";
import { productPicture } from "./orderRecord";
import { stageOf, type Stage } from "./ownOrders/job";
import { isAssignedTo, type OwnOrder } from "./ownOrders/moves";
import { slice } from "./slice";
import { minutesAfter } from "./times";
import type { World } from "./world";

type Operates = Extract<OrderException["operates"], unknown[]>;

const KINDS = {
  appointment: {
    category: 1,
    title: "",
    subTitle: "客户希望今天上门，请尽快联系客户约定时间",
    hint: "超时未联系客户，订单将改派给其他师傅",
    operates: ["appoint", "reassign"] as Operates,
  },
  visit: {
    category: 1,
    title: "",
    subTitle: "约定的上门时间快到了",
    hint: "到达客户家门口后请立即签到",
    operates: ["signIn", "reassign"] as Operates,
  },
  complaint: {
    category: 2,
    title: "客户投诉待处理",
    subTitle: "客户反映安装后门锁无法联网",
    hint: "",
    operates: ["handleComplaint", "close"] as Operates,
  },
};

export type ExceptionKind = keyof typeof KINDS;

interface Exception {
  id: number;
  kind: ExceptionKind;
  orderNo: string;
  /** The order's stage when the notice was sent. The notice disappears when the order reaches another one. */
  stage: Stage;
  endsAt: Date;
}

const exceptionsOf = slice<Engineer, Exception[]>(() => []);

const MINUTES_LEFT = 62;

export function raiseException(world: World, engineer: Engineer, kind: ExceptionKind, order: OwnOrder) {
  const { orderNo, job } = order;
  const endsAt = minutesAfter(world.now(), MINUTES_LEFT);
  exceptionsOf(engineer).push({ id: randomInt(1e6, 1e7), kind, orderNo, stage: job.stage, endsAt });
}

/** Removes the notice if the step settles it. Other steps change the order's stage, which removes the notice. */
export function takeStep(engineer: Engineer, id: number, operate: string) {
  if (["close", "handleComplaint"].includes(operate))
    removeFirst(exceptionsOf(engineer), (one) => one.id === id);
}

export function pendingExceptions(world: World, engineer: Engineer, origin: string): OrderException[] {
  return exceptionsOf(engineer).flatMap(({ id, kind, orderNo, stage, endsAt }) => {
    const order = world.orders.find((one) => one.orderNo === orderNo);
    if (!order || !isAssignedTo(order, engineer) || order.job.stage !== stage) return [];
    const picture = productPicture(order, origin);
    const { customer } = order;
    return {
      id,
      order_no: orderNo,
      ...KINDS[kind],
      leftTime: Math.max(-1, Math.round((endsAt.getTime() - world.now().getTime()) / 1000)),
      orderInfo: {
        productImg: picture ? [picture] : [],
        productDesc: order.products.map(({ productTypeName }) => productTypeName).join("、"),
        orderStatus: stageOf(order.job).name,
        customerName: customer.name,
        address: addressOf(customer),
      },
    };
  });
}
