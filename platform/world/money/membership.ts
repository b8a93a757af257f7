// Membership cards and their purchase.
import type { NumberLike } from "@/apis/types";
import { refuse } from "../../refusal";
import { cardsLeft, cardsOf } from "../cards";
import type { Engineer } from "../engineers";
import { dayText, daysAfter } from "../times";
import type { World } from "../world";
import { askForPayment } from "./payments";
import { payFromWallet } from "./wallet";

export const MEMBERSHIPS = [
  { name: "月卡", value: 1, price: "39.00", days: 30 },
  { name: "季卡", value: 2, price: "99.00", days: 90 },
  { name: "半年卡", value: 3, price: "179.00", days: 182 },
  { name: "年卡", value: 4, price: "298.00", days: 365 },
];

type Membership = (typeof MEMBERSHIPS)[number];

const membershipFor = (category: NumberLike) =>
  MEMBERSHIPS.find(({ value }) => value === Number(category)) ?? refuse("没有这种会员卡");

/** Adds a membership card. It starts today, or when the present one ends. */
export function beginMembership(
  world: World,
  engineer: Engineer,
  { name, days }: Pick<Membership, "name" | "days">,
) {
  const from = cardsLeft(world, engineer, "会员卡").latestValidEnd ?? dayText(world.now());
  cardsOf(engineer).push({ kind: "会员卡", name, lastDay: daysAfter(from, days) });
  engineer.info.vipServiceFlag = 1;
}

/**
 * Starts a purchase that is paid by Alipay or WeChat, and returns the payment's key. The membership begins once it
 * has been paid.
 */
export function orderMembership(world: World, engineer: Engineer, category: NumberLike): string {
  const membership = membershipFor(category);
  const { name, price: amount } = membership;
  const onPaid = () => beginMembership(world, engineer, membership);
  return askForPayment(world, { amount, purpose: `Brelo会员${name}`, onPaid }).key;
}

export function payMembershipFromWallet(world: World, engineer: Engineer, category: NumberLike) {
  const membership = membershipFor(category);
  payFromWallet(world, engineer, `购买Brelo会员${membership.name}`, membership.price);
  beginMembership(world, engineer, membership);
}
