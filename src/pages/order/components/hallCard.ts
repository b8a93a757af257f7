import type { HallOrder } from "@/apis/records/order";
import { listOf } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";

/** Notices that block all new orders until the engineer has answered them. */
export interface HallGates {
  onVacation: boolean;
  hasServiceWarning: boolean;
  hasCreditWarning: boolean;
}

export type TapOutcome =
  /** Event for the hall, which shows the matching notice. */
  | { gate: "OpenVacationDialog" | "showServiceWarningConfirm" | "openServiceCreditScore" }
  | { refusal: string }
  /** The page to open. `renew`: the order may have changed when the engineer returns to its card. */
  | {
      page: "offerOrderDetail" | "orderDetail";
      query: { orderNo: string; type?: "grab" | "exclusive" };
      renew?: true;
    }
  | undefined;

interface CardKind {
  isGrabOrder?: boolean;
  exclusiveMode?: boolean;
}

export function isExclusiveBargain(order: HallOrder, { exclusiveMode }: CardKind): boolean {
  return Boolean(exclusiveMode && order.bargainId);
}

/** Returns the key of a card. If several merchants offer a price for one order, each has a card. */
export const cardKey = ({ bargainId, orderNo }: HallOrder) => bargainId || orderNo;

export function getTapOutcome(order: HallOrder, card: CardKind, gates: HallGates): TapOutcome {
  const { orderNo } = order;
  if (order.isGrabbed) return undefined;
  if (isExclusiveBargain(order, card))
    return { page: "offerOrderDetail", query: { orderNo, type: "exclusive" } };

  if (gates.onVacation) return { gate: "OpenVacationDialog" };
  if (gates.hasServiceWarning) return { gate: "showServiceWarningConfirm" };
  if (gates.hasCreditWarning) return { gate: "openServiceCreditScore" };

  if (card.isGrabOrder) return { page: "offerOrderDetail", query: { orderNo, type: "grab" }, renew: true };
  if (order.hasRefuseReason) return { refusal: order.hasRefuseReason };
  if (order.curOfferOrderType === "hasDispatched") return { page: "orderDetail", query: { orderNo } };
  return { page: "offerOrderDetail", query: { orderNo }, renew: true };
}

export function actionLabel(order: HallOrder, { isGrabOrder }: CardKind): string {
  if (order.isGrabbed) return "已雇佣";
  if (order.payOut !== "已报价") return isGrabOrder ? "去抢单" : "去报价";
  return order.canEditOffer ? "修改报价" : "查看详情";
}

/** Returns whether a price or distance is a number. Prices can be texts such as "待报价", and either can be missing. */
export const isAmount = (figure?: NumberLike | null) => /^\d+(\.\d+)?$/.test(String(figure ?? ""));

/** Returns the distance between two orders. Those in the same house are shown as 0.1 km apart. */
export const kilometresApart = (distance?: NumberLike) => (Number(distance) === 0 ? 0.1 : distance);

export function productPicture({ productImg }: HallOrder): string | undefined {
  return typeof productImg === "string" ? productImg : listOf(productImg)[0];
}
