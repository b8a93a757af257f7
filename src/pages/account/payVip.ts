import type { Coupon, MembershipCard } from "@/apis/catalogue";
import type { NumberLike } from "@/apis/types";
import { toCents } from "@/common/money";
import { newRows } from "@/common/newRows";
import type { PayWay } from "@/pages/common/purchase";

/** The servers' kind of the year's card, whatever it is called. */
const YEAR = 4;

/** The year's card stands out, until the engineer picks another one. */
export const cardChosen = (cards: MembershipCard[], picked?: NumberLike) =>
  picked === undefined
    ? (cards.find(({ name }) => name === "年卡") ?? cards.find(({ value }) => Number(value) === YEAR))
    : cards.find(({ value }) => value === picked);

/** What is said in place of paying. */
export function obstacleToPaying(
  way: PayWay,
  { hasAgreed, balance, card }: { hasAgreed: boolean; balance: NumberLike; card?: MembershipCard },
): string | undefined {
  if (!hasAgreed) return "请同意并勾选《Qelvano工程师会员协议》";
  if (!card) return "请选择会员卡";
  if (way === "balance" && toCents(balance) < toCents(card.price)) return "当前余额不足";
}

/** What a purchase changes on the servers. */
export interface Marks {
  isMember: boolean;
  /** The engineer's membership cards. */
  cards: Coupon[];
}

/** Each purchase adds a card, also for those who are members already. */
export const hasBought = (before: Marks, now: Marks): boolean =>
  (now.isMember && !before.isMember) || newRows(before.cards, now.cards).length > 0;
