// Signing in at the customer's door, by position or by a code that the customer gets.
import type { DoorSignInBody, DoorSignInInfo } from "@/apis/catalogue";
import type { Sent } from "../../answer";
import { refuse } from "../../refusal";
import { redeemCode, sendCode } from "../codes";
import type { Engineer } from "../engineers";
import { orderCommon } from "../orderRecord";
import { distanceBetween, isClosed, type Order } from "../orders";
import { slice } from "../slice";
import { secondsUntil } from "../times";
import type { World } from "../world";
import { customerPhone } from "./calls";
import { factsOf, isPartners } from "./facts";
import { visitText } from "./job";
import { may, orderFor, ownOrder, signIn } from "./moves";

interface DoorTerms {
  /** Fields set by the back office. They replace those that follow from the order. */
  info: Partial<DoorSignInInfo>;
  /** Why the partner platform rejects the sign-in. */
  reasons: string[];
}

export const doorTermsOf = slice<Order, DoorTerms>(() => ({ info: {}, reasons: [] }));

export function doorInfo(
  world: World,
  engineer: Engineer,
  orderNo: string,
  origin: string,
): Partial<DoorSignInInfo> {
  const order = ownOrder(world, engineer, orderNo);
  if (isClosed(order)) refuse("订单已关闭");
  const { visit, dueAt } = order.job;
  return {
    appointTime: visit && visitText(visit),
    cityAddress: factsOf(order).cityAddress ?? orderCommon(order, origin).address,
    customerName: order.customer.name,
    customerPhone: customerPhone(order),
    signLeftSeconds: secondsUntil(dueAt, world.now()),
    codeHint: "打卡码将以短信发送到客户手机，请向客户索取后填写",
    showExtraFeeMask: 1,
    isTmallOrder: isPartners(order) ? 1 : 0,
    tmallCanSignIn: may(order, "signIn") ? 1 : 0,
    tmallCanSignInLeftTime: 0,
    canSigninByCode: 1,
    exParams: isPartners(order)
      ? { identifyTaskId: `T${orderNo}`, workerId: String(engineer.id) }
      : undefined,
    ...doorTermsOf(order).info,
  };
}

/**
 * Allowed distance from the customer in kilometres. Positions that the app has not converted to GCJ-02 are further off.
 */
const AT_THE_DOOR = 0.3;

/**
 * Signs in by position, or by the partner platform's own check for its orders. Returns false if the engineer doesn't
 * seem to be at the door.
 */
export function arrive(world: World, engineer: Engineer, sent: Sent<DoorSignInBody>): boolean {
  const order = orderFor(world, engineer, sent.orderNo, "signIn");
  const place = { long: Number(sent.longitude), lat: Number(sent.latitude) };
  const isThere =
    Boolean(doorTermsOf(order).info.isTmallOfflineOrder) ||
    (isPartners(order) ? Boolean(sent.dodParams) : distanceBetween(order.customer, place) <= AT_THE_DOOR);
  if (isThere) signIn(world, engineer, sent.orderNo);
  return isThere;
}

/** Sends a sign-in code to the customer, who gives it to the engineer at the door. */
export const sendDoorCode = (world: World, engineer: Engineer, orderNo: string) =>
  sendCode(world, orderFor(world, engineer, orderNo, "signIn").customer.mobile, "doorSignIn");

export function signInByCode(world: World, engineer: Engineer, orderNo: string, code: string) {
  const { customer } = orderFor(world, engineer, orderNo, "signIn");
  redeemCode(world, customer.mobile, "doorSignIn", code);
  signIn(world, engineer, orderNo);
}
