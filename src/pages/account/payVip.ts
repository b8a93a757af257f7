import type { Coupon, MembershipCard } from "@/apis/catalogue";
import type { NumberLike } from "@/apis/types";
import { toCents } from "@/common/money";
import { newRows } from "@/common/newRows";
import type { PayWay } from "@/pages/common/purchase";

/** The servers' number for the annual card, whose name may change. */
const YEAR = 4;

/** Returns the card picked by the engineer, or the annual card before that. */
export const cardChosen = (cards: MembershipCard[], picked?: NumberLike) =>
  picked === undefined
    ? (cards.find(({ name }) => name === "年卡") ?? cards.find(({ value }) => Number(value) === YEAR))
    : cards.find(({ value }) => value === picked);

/** Returns the message that explains why the engineer can't pay now; undefined if they can. */
export function obstacleToPaying(
  way: PayWay,
  { hasAgreed, balance, card }: { hasAgreed: boolean; balance: NumberLike; card?: MembershipCard },
): string | undefined {
  if (!hasAgreed) return "请同意并勾选《Qelvano工程师会员协议》";
  if (!card) return "请选择会员卡";
  if (way === "balance" && toCents(balance) < toCents(card.price)) return "当前余额不足";
}

/** The server data that changes with a purchase, compared after a lost answer. */
export interface Marks {
  isMember: boolean;
  /** The engineer's membership cards. */
  cards: Coupon[];
}

const withoutState = (cards: Coupon[]) => cards.map(({ name, valid_end }) => ({ name, valid_end }));

/**
 * Returns whether the card was bought meanwhile: a purchase adds a card of its name, while an old card only expires.
 * Returns undefined if the membership has changed in another way, such as by free days or a longer card: that proves
 * nothing.
 */
export function hasBought({ name }: MembershipCard, before: Marks, now: Marks): boolean | undefined {
  const countOf = ({ cards }: Marks) => cards.filter((card) => card.name === name).length;
  if (countOf(now) > countOf(before)) return true;
  const changed = newRows(withoutState(before.cards), withoutState(now.cards));
  return changed.length || (now.isMember && !before.isMember) ? undefined : false;
}
