// An engineer's cards: additional offers, looks at other engineers' prices, and memberships.
import type { Coupon } from "@/apis/catalogue";
import { refuse } from "../refusal";
import type { Engineer } from "./engineers";
import { slice } from "./slice";
import { dayText, daysAfter, minutesAfter, timeText } from "./times";
import type { World } from "./world";

/** The numbers by which the app knows the kinds of cards. */
const KINDS = { 报价卡: 1, 看价卡: 2, 会员卡: 3 };
type Kind = keyof typeof KINDS;

interface Card {
  kind: Kind;
  name: string;
  /** The last day on which the card is valid, such as "2030-12-31". */
  lastDay: string;
  usedAt?: Date;
}

const LAST_DAY = "2030-12-31";

export const cardsOf = slice<Engineer, Card[]>(({ info }) => {
  const now = new Date();
  const today = dayText(now);
  const card = (kind: Kind, lastDay = LAST_DAY, name: string = kind): Card => ({ kind, name, lastDay });
  return [
    card("报价卡"),
    card("报价卡"),
    card("报价卡", daysAfter(today, -3)),
    card("报价卡", daysAfter(today, -40)),
    { ...card("报价卡"), usedAt: minutesAfter(now, -12 * 24 * 60) },
    card("看价卡"),
    card("看价卡"),
    ...(info.vipServiceFlag ? [card("会员卡", daysAfter(today, 200), "年卡")] : []),
  ];
});

const goodCards = (world: World, engineer: Engineer, kind: Kind) =>
  cardsOf(engineer).filter(
    (card) => card.kind === kind && !card.usedAt && card.lastDay >= dayText(world.now()),
  );

/** Returns how many cards of a kind can be used, and the last day of the one that is valid longest. */
export function cardsLeft(world: World, engineer: Engineer, kind: Kind) {
  const days = goodCards(world, engineer, kind).map(({ lastDay }) => lastDay);
  return { count: days.length, latestValidEnd: days.toSorted().at(-1) };
}

/** Returns 0 if the engineer has never been a member, 1 for members and 2 for former ones. */
export const membershipFlag = (world: World, engineer: Engineer) =>
  engineer.info.vipServiceFlag && !cardsLeft(world, engineer, "会员卡").count
    ? 2
    : engineer.info.vipServiceFlag;

export function spendCard(world: World, engineer: Engineer, kind: Kind, whenNone: string) {
  const card = goodCards(world, engineer, kind)[0] ?? refuse(whenNone);
  card.usedAt = world.now();
}

/** Days for which an expired card stays in the list of usable cards. */
const DAYS_IN_SIGHT = 7;

/** Returns the cards of a kind in a tab: not used yet ("held"), used, or expired. */
export function cardsBy(world: World, engineer: Engineer, kind: number, state: "held" | "已使用" | "已过期") {
  const today = dayText(world.now());
  const isIn = {
    held: ({ usedAt, lastDay }: Card) => !usedAt && daysAfter(lastDay, DAYS_IN_SIGHT) >= today,
    已使用: ({ usedAt }: Card) => Boolean(usedAt),
    已过期: ({ usedAt, lastDay }: Card) => !usedAt && lastDay < today,
  }[state];
  return cardsOf(engineer)
    .filter((card) => KINDS[card.kind] === kind && isIn(card))
    .map(({ name, lastDay, usedAt }): Coupon => ({
      name,
      valid_end: lastDay,
      expired: lastDay < today ? 1 : 0,
      ...(usedAt && { used_time: timeText(usedAt) }),
    }));
}
