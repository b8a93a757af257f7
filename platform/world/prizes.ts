// Prizes of the draws.
import type { Engineer } from "./engineers";
import { cardsOf } from "./cards";
import { reward } from "./money/activityIncome";
import { suppliedFile } from "./storage";
import { dayText, daysAfter } from "./times";
import type { World } from "./world";

export interface Prize {
  name: string;
  /** Name of a picture in `platform/prizes`. */
  picture: string;
  /** Only prizes of the wheel have a level. */
  level?: string;
  /** Whether the prize is sent by post. Engineers get the wheel's other prizes at once. */
  isThing?: boolean;
  /**
   * Cash and card prizes bring their own payout. Entries without it, such as the wheel's two
   * things and the whole of `GRID`, change no wallet or card list from here.
   */
  give?(world: World, engineer: Engineer): void;
}

/**
 * Text amounts are converted first, so "8.8" reaches `reward` as 8.8.
 */
export const giveCash = (world: World, engineer: Engineer, amount: number | string) =>
  reward(world, engineer, "抽奖活动", Number(amount));

/**
 * One number sets both name and payout: `cash(8.8)` is shown as 现金红包8.8元 and pays 8.8.
 */
const cash = (amount: number) => ({
  name: `现金红包${amount}元`,
  picture: "redPacket",
  give: (world: World, engineer: Engineer) => giveCash(world, engineer, amount),
});

const offerCard = {
  name: "报价卡1张",
  picture: "ticket",
  give: (world: World, engineer: Engineer) => {
    // The last day counts from the world's own clock, so the card runs until 30 days after the
    // draw.
    cardsOf(engineer).push({ kind: "报价卡", name: "报价卡", lastDay: daysAfter(dayText(world.now()), 30) });
  },
};

export const WHEEL: Prize[] = [
  { level: "特等奖", name: "智能门锁", picture: "lock", isThing: true },
  { level: "五等奖", ...cash(1.88) },
  { level: "二等奖", name: "上门工具箱", picture: "toolbox", isThing: true },
  { level: "四等奖", ...offerCard },
  { level: "一等奖", ...cash(88) },
  { level: "三等奖", ...cash(8.8) },
];

export const GRID: Prize[] = [
  { name: "智能门锁", picture: "lock" },
  { name: "折叠雨伞", picture: "umbrella" },
  { name: "上门工具箱", picture: "toolbox" },
  { name: "活动扳手", picture: "wrench" },
  { name: "谢谢参与", picture: "thanks" },
  { name: "夏季工服", picture: "shirt" },
  { name: "电动螺丝刀", picture: "screwdriver" },
  { name: "报价卡礼包", picture: "ticket" },
];

/**
 * Both paths are built from `picture`, so a new prize needs an SVG of that name in
 * `platform/prizes`.
 */
export const pictureOf = (world: World, origin: string, { picture }: Prize) =>
  suppliedFile(world, origin, `prizes/${picture}.svg`, new URL(`../prizes/${picture}.svg`, import.meta.url));
