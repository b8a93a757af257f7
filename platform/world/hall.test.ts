// @vitest-environment node
import { beforeEach, expect, test } from "vitest";
import { answerCounterPrice, hire, offer, offeredOrders, offerOf, proposePrice } from "./bidding";
import { spendCard } from "./cards";
import type { Engineer } from "./engineers";
import { hallOrders } from "./hall";
import type { Order } from "./orders";
import { hallStatusOf } from "./hallStatus";
import { answerBargain, grab } from "./taking";
import { changeLimits } from "./limits";
import { giveUp } from "./ownOrders/leaving";
import { createWorld, type World } from "./world";

let world: World;
let chen: Engineer;
let wang: Engineer;
// Every test gets a new world, so orders taken in one test are still free in the next.
beforeEach(() => {
  world = createWorld();
  [chen, wang] = [world.engineers[0], world.engineers[4]];
});

/**
 * Asks the hall again on each call and sees it as chen does, so the result changes once an order
 * is taken.
 */
const first = (tab: "grab" | "offer" | "exclusive"): Order => hallOrders(world, chen, tab)[0];

test("gives a grabbed order to the first engineer only", () => {
  const { orderNo } = first("grab");
  grab(world, chen, orderNo);
  // The two refusals differ: wang hears that someone else was faster, chen that the order is
  // already his own.
  expect(() => grab(world, wang, orderNo)).toThrow("来晚啦");
  expect(() => grab(world, chen, orderNo)).toThrow("您已接下该订单");
  expect(first("grab").orderNo).not.toBe(orderNo);
});

// Chen's 100 is the first offer, 95 the single change allowed, and 94 is refused. The merchant's
// proposal of 80 then becomes the order's price once chen accepts it.
test("lets an engineer change an offer once, and hires at the agreed price", () => {
  const order = first("offer");
  offer(world, wang, order.orderNo, 90);
  offer(world, chen, order.orderNo, 100);
  offer(world, chen, order.orderNo, 95);
  expect(() => offer(world, chen, order.orderNo, 94)).toThrow("不能修改");
  proposePrice(world, order.orderNo, chen.id, 80);
  const made = offerOf(order, chen);
  // Wang has an offer on the same order, but the id belongs to chen's, so the answer must be
  // refused and leave the proposal open for the next line.
  expect(() => answerCounterPrice(world, wang, made?.id ?? 0, true)).toThrow("已失效");
  answerCounterPrice(world, chen, made?.id ?? 0, true);
  expect(order).toMatchObject({ job: { engineerId: chen.id }, price: 80 });
  expect(() => hire(world, order.orderNo, wang.id)).toThrow("来晚啦");
  expect(offeredOrders(world, chen, "hasDispatched")).toEqual([order]);
  expect(offeredOrders(world, wang, "dispatchOthers")).toEqual([order]);
});

// Counter prices are answered by offer id without an order number, so ids must differ between
// orders too.
test("gives a new offer an id of its own after an order was given up", () => {
  const [one, two, three] = hallOrders(world, chen, "offer");
  offer(world, wang, one.orderNo, 100);
  offer(world, chen, two.orderNo, 100);
  hire(world, one.orderNo, wang.id);
  giveUp(world, wang, one.orderNo);
  offer(world, chen, three.orderNo, 100);
  expect(offerOf(three, chen)?.id).not.toBe(offerOf(two, chen)?.id);
});

// The first offer uses up the daily limit of 1, the second uses the remaining card, and nothing is
// left for the third.
test("uses a card for each offer beyond the daily limit", () => {
  hallStatusOf(chen).offersPerDay = 1;
  spendCard(world, chen, "报价卡", "one of two");
  const [one, two, three] = hallOrders(world, chen, "offer");
  offer(world, chen, one.orderNo, 100);
  offer(world, chen, two.orderNo, 100);
  expect(() => offer(world, chen, three.orderNo, 100)).toThrow("次数已用完");
});

test("lets only the chosen engineer answer an exclusive order, and only once", () => {
  const { bargain } = first("exclusive");
  const id = bargain?.id ?? 0;
  expect(() => answerBargain(world, wang, id, true)).toThrow();
  // Even a refusal settles the matter: accepting afterwards fails.
  answerBargain(world, chen, id, false);
  expect(() => answerBargain(world, chen, id, true)).toThrow("已失效");
});

// Covers two separate bars, a limit on chen and a service warning on wang, each with its own
// message.
test("ends a suspension when its time is over", () => {
  const minute = 60_000;
  changeLimits(world, chen, { accept: { days: 1, time: 60 } });
  hallStatusOf(wang).warning = { desc: "停单", until: new Date(world.now().getTime() + minute) };
  const { orderNo } = first("grab");
  expect(() => grab(world, chen, orderNo)).toThrow("暂停接单");
  expect(() => grab(world, wang, orderNo)).toThrow("服务预警");
  // Moves the world's clock instead of waiting. Two minutes is past the warning's `until`, which
  // lies one minute ahead.
  world.clockAhead += 2 * minute;
  grab(world, chen, orderNo);
  // Looks for another order, since chen has just taken the first one.
  grab(world, wang, first("grab").orderNo);
});
