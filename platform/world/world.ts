import { seedColleagues, seedEngineers, type Engineer } from "./engineers";
import type { Order } from "./orders";
import { seedOrders } from "./ordersSeed";
import { seedOwnOrders } from "./ownOrders/seed";

/**
 * What all topics share; each keeps the rest in a `slice` of its own.
 * Tests and browsers each play in a world of their own.
 */
export interface World {
  readonly id: string;
  /** Milliseconds by which the other side has turned the clock forward. */
  clockAhead: number;
  now(): Date;

  engineers: Engineer[];
  /** Session tokens to engineer ids. */
  sessions: Map<string, number>;
  orders: Order[];
}

export function createWorld(id = "default"): World {
  const world: World = {
    id,
    clockAhead: 0,
    now() {
      return new Date(Date.now() + this.clockAhead);
    },
    engineers: [...seedEngineers(), ...seedColleagues()],
    sessions: new Map(),
    orders: seedOrders(new Date()),
  };
  seedOwnOrders(world);
  return world;
}
