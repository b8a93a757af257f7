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
  ["only a step that was announced", () => press("signIn"), 1],
  ["the visit", () => signIn(world, engineer, orderNo), 0],
  ["another engineer", () => giveUp(world, engineer, orderNo), 0],
  ["his word that he has seen it", () => press("close"), 0],
])("after %s the order is pressed for: %#", (_, act, left) => {
  expect(pending()).toHaveLength(1);
  act();
  expect(pending()).toHaveLength(left);
});
