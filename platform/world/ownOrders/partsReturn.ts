// Returning old parts to the manufacturer.
import type { PartsReturnConfig } from "@/apis/catalogue";
import type { ServerRecord } from "@/apis/types";
import { refuse } from "../../refusal";
import type { Engineer } from "../engineers";
import type { Order } from "../orders";
import { slice } from "../slice";
import { minutesAfter } from "../times";
import type { World } from "../world";
import { factsOf } from "./facts";
import { visibleOrders } from "./lists";
import { ownOrder, type OwnOrder } from "./moves";

interface PartsReturn {
  /** How the engineer has returned the old parts: one record for each part. */
  parcels?: ServerRecord[];
  isReceived?: boolean;
  /** Why the manufacturer has rejected the last return. */
  sentAgainBecause?: string;
}

export const returnOf = slice<Order, PartsReturn>(() => ({}));

export const TABS = { toReturn: "待寄回", inReview: "审核中", returned: "已完成" };
type Tab = keyof typeof TABS;

const needsReturn = (order: Order) => Boolean(factsOf(order).partsNeedReturn);

function tabOf(order: Order): Tab | undefined {
  const { parcels, isReceived } = returnOf(order);
  if (isReceived) return "returned";
  if (parcels) return "inReview";
  return needsReturn(order) ? "toReturn" : undefined;
}

export const returnsIn = (world: World, engineer: Engineer, tab: string) =>
  visibleOrders(world, engineer).filter((order) => tabOf(order) === tab);

const DAYS = 7;

/** Returns the additional fields for the card of an order with parts to return. */
export function returnFacts(world: World, order: OwnOrder) {
  if (tabOf(order) !== "toReturn") return {};
  const { sentAgainBecause } = returnOf(order);
  return {
    canEditReturnLogistics: 1,
    notReturnOverSeven: order.job.takenAt < minutesAfter(world.now(), -DAYS * 24 * 60) ? 1 : 0,
    finishFailReason: sentAgainBecause ?? "请尽快寄回旧件",
  };
}

const WAYS = { 1: "寄付", 2: "到付" };
const COURIERS = {
  SF: "顺丰速运",
  JD: "京东快递",
  EMS: "邮政EMS",
  YTO: "圆通速递",
  ZTO: "中通快递",
  STO: "申通快递",
  YD: "韵达速递",
  JTSD: "极兔速递",
  DBL: "德邦快递",
};

export function returnConfig(world: World, engineer: Engineer, orderNo: string): PartsReturnConfig {
  const order = ownOrder(world, engineer, orderNo);
  if (!needsReturn(order)) refuse("该订单没有需要寄回的旧件");
  const to = factsOf(order).partsReturnInfo;
  return {
    partsReturnInfo: [
      { productId: 1, productName: "旧锁体", payType: -1, requirePartsPic: 1, requireSheetNoPic: 1, ...to },
      { productId: 2, productName: "旧前面板", payType: 2, requirePartsPic: 1, ...to },
    ],
    logisticsTypeMap: WAYS,
    shipperList: COURIERS,
    alipayAccount: engineer.mobile,
    partsReturnRemark: "请将旧件放入原包装，随附订单号。",
  };
}

/** Saves that the parts were sent. If the answer was lost, the app can send the same return again. */
export function sendBack(world: World, engineer: Engineer, orderNo: string, parcels: ServerRecord[]) {
  const order = ownOrder(world, engineer, orderNo);
  const tab = tabOf(order);
  if (tab !== "toReturn" && tab !== "inReview") refuse("该订单没有需要寄回的旧件");
  if (!parcels.length || parcels.some(({ logisticsNo, engineerName }) => !logisticsNo || !engineerName)) {
    refuse("寄回信息不完整");
  }
  const known = tab === "inReview" ? JSON.stringify(returnOf(order).parcels) : undefined;
  if (known && known !== JSON.stringify(parcels)) refuse("旧件寄回信息正在审核，不能修改");
  Object.assign(returnOf(order), { parcels, sentAgainBecause: undefined });
  factsOf(order).partsNeedReturn = 0;
}

// Answers of the manufacturer

export const parcelsUnderWay = (world: World) => world.orders.filter((order) => tabOf(order) === "inReview");

export function receiveParcels(order: Order) {
  if (tabOf(order) !== "inReview") refuse("该订单没有寄回中的旧件");
  returnOf(order).isReceived = true;
}

export function wantParcelsAgain(order: Order, reason: string) {
  if (tabOf(order) !== "inReview") refuse("该订单没有寄回中的旧件");
  Object.assign(returnOf(order), { parcels: undefined, sentAgainBecause: reason });
  factsOf(order).partsNeedReturn = 1;
}
