import { addOwnOrder, type Sample } from "../world/ownOrders/seed";
import type { World } from "../world/world";
import { named } from "./accounts";

export type Given = Partial<Sample> & { mobile: string };

/**
 * Gives an engineer an order at any stage; by default they have just signed in at the customer's door. If the
 * engineer accepts orders automatically, a dispatched order is accepted at once.
 */
export function give(world: World, { mobile, stage = "signedIn", ...fields }: Partial<Given>) {
  const engineer = named(world, mobile);
  const isAcceptedAtOnce = stage === "dispatched" && engineer.info.autoAcceptOrderFlag === 1;
  return addOwnOrder(world, engineer, { stage: isAcceptedAtOnce ? "accepted" : stage, ...fields });
}
