import type { html } from "hono/html";
import type { ServerRecord } from "@/apis/types";
import type { Order } from "../world/orders";
import type { World } from "../world/world";
import type { Worlds } from "../worlds";

type Html = ReturnType<typeof html>;

interface ControlCall<Body = ServerRecord> {
  world: World;
  worlds: Worlds;
  body: Partial<Body>;
  /** The browser that plays a phone, when it calls by itself. */
  phoneId: string;
}

type Control = (call: ControlCall) => unknown;

/** One part of the other side: what people see of it, and what tests and buttons can do. */
export interface Section {
  title: string;
  /** Without input fields, so that it can be drawn again while people look at it. */
  live?: boolean;
  view(world: World): Html;
  /** `POST /other-side/api/<name>` with a JSON body. */
  controls?: Record<string, Control>;
  /** `GET /other-side/api/<name>`. */
  reads?: Record<string, (world: World) => unknown>;
}

/** What a topic knows of each order; those of which it knows nothing fall out on the way to JSON. */
export const byOrder = (world: World, tell: (order: Order) => unknown) =>
  Object.fromEntries(world.orders.map((order) => [order.orderNo, tell(order)]));

/** Gives a control's body its type. */
export const control = <Body>(run: (call: ControlCall<Body>) => unknown) => run as Control;
