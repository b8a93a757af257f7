import { seedColleagues, seedEngineers, type Engineer } from "./engineers";
import type { Order } from "./orders";
import { seedOrders } from "./ordersSeed";
import { seedOwnOrders } from "./ownOrders/seed";

/**
 * The state that all topics share. Each topic keeps its own data in a `slice`. Every browser test has its own world;
 * browsers without the cookie `world` share one.
 */
export interface World {
  readonly id: string;
  /** Milliseconds by which the clock was moved forward on `/other-side`. */
  clockAhead: number;
  now(): Date;

  engineers: Engineer[];
  /** Engineer ids by session token. */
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
