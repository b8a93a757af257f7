import { addOwnOrder, type Sample } from "../world/ownOrders/seed";
import type { World } from "../world/world";
import { named } from "./accounts";

export type Given = Partial<Sample> & { mobile: string };

/** Lets an engineer have such an order; he stands at its door, unless it names another stage. */
export const give = (world: World, { mobile, stage = "signedIn", ...fields }: Partial<Given>) =>
  addOwnOrder(world, named(world, mobile), { stage, ...fields });
