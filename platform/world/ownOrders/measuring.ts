// Measurements for orders that others will deliver and install.
import type { MeasuredRoom } from "@/apis/catalogue";
import type { ServerRecord } from "@/apis/types";
import { refuse } from "../../refusal";
import type { Engineer } from "../engineers";
import { orderOf, type Order } from "../orders";
import { slice } from "../slice";
import type { World } from "../world";
import { completionOf } from "./completion";
import { orderFor, ownOrder } from "./moves";

interface Measuring {
  /** The measurements of the curtains, by area of the home. */
  curtains: ServerRecord;
  /** Measured rooms that were not submitted yet, in the app's own format. */
  draft?: string;
}

export const measuringOf = slice<Order, Measuring>(() => ({ curtains: {} }));

/** Returns the measured curtains by area. Areas that were not measured yet contain only their product code. */
export function curtainsOf(world: World, engineer: Engineer, orderNo: string): ServerRecord {
  const order = ownOrder(world, engineer, orderNo);
  const areas = order.products.map(({ 安装位置: name = "客厅", productCode }) => [name, { productCode }]);
  return { ...Object.fromEntries(areas), ...measuringOf(order).curtains };
}

export function saveCurtains(world: World, engineer: Engineer, orderNo: string, measureData: string) {
  const order = orderFor(world, engineer, orderNo, "complete");
  measuringOf(order).curtains = JSON.parse(measureData) as ServerRecord;
}

export function draftOfRooms(world: World, engineer: Engineer, orderNo: string, draft?: string) {
  const measuring = measuringOf(ownOrder(world, engineer, orderNo));
  measuring.draft = draft ?? measuring.draft;
  return measuring.draft;
}

const PICTURES = ["allViewPics", "installViewPics", "scenePics", "handDrawnPics"] as const;

/** Returns the measured rooms of an order, for the engineer of the next order there. */
export function roomsMeasured(
  world: World,
  orderNo: string,
  fileAddress: (key: string) => string,
): MeasuredRoom[] {
  const { handedIn } = completionOf(orderOf(world, orderNo));
  if (!handedIn?.groundWallMeasureInfo) return refuse("该订单还没有测量信息");
  const addressesOf = (keys = "[]") => JSON.stringify((JSON.parse(keys) as string[]).map(fileAddress));
  return (JSON.parse(handedIn.groundWallMeasureInfo) as MeasuredRoom[]).map((room) => ({
    ...room,
    ...Object.fromEntries(PICTURES.map((name) => [name, addressesOf(room[name])])),
  }));
}
