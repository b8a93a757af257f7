// Orders that engineers already have when a world begins, and adding an order at any stage.
import type { OrderDetail, OrderProduct } from "@/apis/records/order";
import type { Engineer } from "../engineers";
import { orderOf, type Order } from "../orders";
import { addOrder } from "../ordersSeed";
import * as payments from "../money/payments";
import { EXAMPLE_PICTURE } from "../pictures";
import { dayText, minutesAfter } from "../times";
import type { World } from "../world";
import { chargeCustomer, customerPays, hasReceived, recordCharge } from "./charges";
import { completionOf } from "./completion";
import type { Stage } from "./job";
import * as moves from "./moves";
import { factsOf } from "./facts";
import { SAMPLE_FORM } from "./workRecord";

/** A step in the life of an order. `day` is the day of the last step; visits are booked for it. */
type Step = (world: World, engineer: Engineer, orderNo: string, day: string) => void;

const call: Step = (world, engineer, orderNo) => moves.recordCall(world, engineer, orderNo, true);
const appoint: Step = (world, engineer, orderNo, day) =>
  moves.appoint(world, engineer, orderNo, { day, period: 5 });
const suspend: Step = (world, engineer, orderNo) => moves.suspend(world, engineer, orderNo, "客户正在装修");
const charge: Step = (world, _, orderNo) => {
  const order = orderOf(world, orderNo);
  if (!customerPays(order)) return;
  recordCharge(order, "0");
  if (!hasReceived(order)) payments.pay(world, chargeCustomer(world, order).payment.key);
};
const complete: Step = (world, engineer, orderNo) => {
  moves.complete(world, engineer, orderNo);
  completionOf(orderOf(world, orderNo)).handedIn = SAMPLE_FORM;
};
const cancel: Step = (world, engineer, orderNo) => moves.cancel(world, engineer, orderNo, "客户不需要安装");
const approve: Step = (world, _, orderNo) => moves.approve(world, orderNo);
const pay: Step = (world, _, orderNo) => moves.pay(world, orderNo);

/** The steps that lead to each stage. */
const STEPS: Record<Stage, Step[]> = {
  dispatched: [],
  accepted: [moves.accept],
  suspended: [moves.accept, call, suspend],
  appointed: [moves.accept, call, appoint],
  signedIn: [moves.accept, call, appoint, moves.signIn],
  writtenOff: [moves.accept, call, appoint, moves.signIn, charge, complete],
  finished: [moves.accept, call, appoint, moves.signIn, charge, complete, approve],
  paid: [moves.accept, call, appoint, moves.signIn, charge, complete, approve, pay],
  cancelled: [moves.accept, call, cancel],
};

const MINUTES_PER_STEP = 10;

/** Gives an order to an engineer and takes it to a stage, as if the last step had been `minutesAgo` minutes ago. */
function bringTo(world: World, engineer: Engineer, order: Order, stage: Stage, minutesAgo = 0) {
  const present = world.clockAhead;
  const day = dayText(minutesAfter(world.now(), -minutesAgo));
  const steps: Step[] = [() => moves.startJob(world, order, engineer.id, "dispatched"), ...STEPS[stage]];
  steps.forEach((step, index) => {
    const before = minutesAgo + (steps.length - 1 - index) * MINUTES_PER_STEP;
    world.clockAhead = present - before * 60_000;
    step(world, engineer, order.orderNo, day);
  });
  world.clockAhead = present;
}

export interface Sample extends Partial<Order> {
  stage: Stage;
  minutesAgo?: number;
  urged?: boolean;
  facts?: Partial<OrderDetail>;
}

const LOCK: OrderProduct = {
  productCode: "K20PRO",
  productTypeName: "全自动智能锁 K20 Pro",
  productBrand: "Ostrel",
  productModel: "K20 Pro",
  安装位置: "入户门",
  batch: 1,
  attributes: { 锁体: "6068 带天地钩", 颜色: "曜石黑" },
  installRequires: { 开孔: "需要改孔", 旧锁: "拆除后留给客户" },
  doorInfo: {
    doorThickness: 70,
    strikeLength: 240,
    strikeWidth: 24,
    doorGap: 4,
    frontPics: [EXAMPLE_PICTURE],
  },
};

const PARTS_STORE = {
  name: "配件仓库",
  mobile: "13700008888",
  address: "浙江省杭州市余杭区良睦路 1399 号 5 号库",
};

/** Sample orders by the engineer's mobile number: at least one for each stage. */
const SAMPLES: Record<string, Sample[]> = {
  13800000001: [
    { orderNo: "8600000001", stage: "dispatched" },
    {
      orderNo: "8600000002",
      stage: "accepted",
      category: 2,
      flags: { b: ["加急"] },
      minutesAgo: 200,
      urged: true,
    },
    { orderNo: "8600000003", stage: "accepted", category: 3, facts: { baseFee: 2, baseMoney: 110 } },
    { orderNo: "8600000004", stage: "suspended", category: 4 },
    {
      orderNo: "8600000005",
      stage: "appointed",
      category: 1,
      products: [LOCK],
      facts: {
        thirdPartyType: "TMALL",
        packageNum: 2,
        logisticsState: "运输中",
        shopFiveStarReward: 5,
        jzPartsBuyHint: 1,
      },
    },
    {
      orderNo: "8600000006",
      stage: "signedIn",
      category: 1,
      type: 0,
      facts: { partsNeedReturn: true, partsReturnInfo: PARTS_STORE },
    },
    { orderNo: "8600000007", stage: "writtenOff", category: 5 },
    { orderNo: "8600000008", stage: "finished", category: 2, minutesAgo: 2 * 24 * 60 },
    { orderNo: "8600000009", stage: "paid", category: 4, minutesAgo: 9 * 24 * 60 },
    { orderNo: "8600000010", stage: "cancelled", category: 3, minutesAgo: 24 * 60 },
  ],
};

export function addOwnOrder(world: World, engineer: Engineer, sample: Sample): Order {
  // Copy the sample, because all worlds share the constant.
  const { stage, minutesAgo, urged, facts, ...fields } = structuredClone(sample);
  const order = addOrder(world.orders, world.now(), { flags: {}, ...fields });
  Object.assign(factsOf(order), facts);
  bringTo(world, engineer, order, stage, minutesAgo);
  if (urged) moves.urge(world, order.orderNo);
  return order;
}

export function seedOwnOrders(world: World) {
  for (const engineer of world.engineers) {
    for (const sample of SAMPLES[engineer.mobile] ?? []) addOwnOrder(world, engineer, sample);
  }
}
