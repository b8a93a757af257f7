import { beforeEach, expect, test } from "vitest";
import type { Engineer } from "./engineers";
import { pendingExceptions, raiseException, takeStep } from "./exceptions";
import { giveUp } from "./ownOrders/leaving";
import { ownOrder, signIn } from "./ownOrders/moves";
import { addOwnOrder } from "./ownOrders/seed";
import { createWorld, type World } from "./world";

let world: World;
let engineer: Engineer;
let orderNo: string;

beforeEach(() => {
  world = createWorld();
  [engineer] = world.engineers as [Engineer];
  ({ orderNo } = addOwnOrder(world, engineer, { stage: "appointed" }));
  raiseException(world, engineer, "visit", ownOrder(world, engineer, orderNo));
});

const pending = () => pendingExceptions(world, engineer, "");
const press = (operate: string) => takeStep(engineer, Number(pending()[0]?.id), operate);

test.each<[string, () => void, number]>([
  ["stays when the engineer only chooses to sign in", () => press("signIn"), 1],
  ["disappears once the engineer has signed in at the door", () => signIn(world, engineer, orderNo), 0],
  ["disappears once the engineer has given up the order", () => giveUp(world, engineer, orderNo), 0],
  ["disappears when the engineer closes it", () => press("close"), 0],
])("an urgent notice about an order %s", (_, act, left) => {
  expect(pending()).toHaveLength(1);
  act();
  expect(pending()).toHaveLength(left);
});
