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
  /** The browser that simulates a phone; "unknown" for calls from `/other-side` and from tests. */
  phoneId: string;
}

type Control = (call: ControlCall) => unknown;

/** A part of `/other-side`: what people see, and what buttons and tests can do. */
export interface Section {
  title: string;
  /** Whether the section can be refreshed while it is shown. Sections with input fields can't. */
  live?: boolean;
  view(world: World): Html;
  /** Functions that change the world, by name. Call them with `POST /other-side/api/<name>` and a JSON body. */
  controls?: Record<string, Control>;
  /** Functions that read from the world, by name. Call them with `GET /other-side/api/<name>`. */
  reads?: Record<string, (world: World) => unknown>;
}

/** Returns a topic's data for each order. Orders without data are missing in the JSON answer. */
export const byOrder = (world: World, dataOf: (order: Order) => unknown) =>
  Object.fromEntries(world.orders.map((order) => [order.orderNo, dataOf(order)]));

/** Sets the type of a control's body. */
export const control = <Body>(run: (call: ControlCall<Body>) => unknown) => run as Control;
