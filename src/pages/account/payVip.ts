import type { BalanceRecord, MembershipCard } from "@/apis/catalogue";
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

/** Where a purchase leaves its marks. */
export interface Marks {
  isMember: boolean;
  /** What has left the wallet lately. */
  expenses: BalanceRecord[];
}

/** A card, and how it is paid. */
export type Purchase = MembershipCard & { way: PayWay };

/** A new member has bought a card; whether one who was it before has, only his wallet tells. */
export function hasBought(
  { price, way }: Pick<Purchase, "price" | "way">,
  before: Marks | undefined,
  now: Marks,
): boolean | undefined {
  if (!now.isMember) return false;
  if (!before) return undefined;
  if (!before.isMember) return true;
  if (way !== "balance") return undefined;
  return newRows(before.expenses, now.expenses).some(({ amount }) => toCents(amount) === -toCents(price));
}
