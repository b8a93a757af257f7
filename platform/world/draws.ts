// Prize draws: how engineers earn them, and what they win.
import type { DrawInvitee } from "@/apis/catalogue";
import { multiplyMoney, toCents } from "@/common/money";
import { refuse } from "../refusal";
import { offerOf } from "./bidding";
import { engineerByMobile, type Engineer } from "./engineers";
import { invitationsBy } from "./invitations";
import { giveCash, GRID, WHEEL, type Prize } from "./prizes";
import { slice } from "./slice";
import { dayText, daysAfter, minutesAfter, timeText } from "./times";
import type { World } from "./world";

/**
 * Campaigns with a prize draw. The app has separate operations for the first two and names the others by their key
 * here.
 */
export const CAMPAIGNS = {
  wheel: { name: "幸运大转盘" },
  grid: { name: "报价有奖" },
  furnitureFinish220624: { name: "刮刮乐" },
  inviteEngineer220624: { name: "翻牌抽奖" },
  taskFinish20260618: { name: "618 完单抽奖" },
};
export type Campaign = keyof typeof CAMPAIGNS;

interface Win {
  name: string;
  at: Date;
  /** The factor by which the drawn amount was multiplied. */
  factor?: number;
}

interface Draws {
  /** Draws given by the back office, in addition to those that the engineer has earned. */
  granted: number;
  taken: number;
  /** What the engineer has won, newest first. */
  wins: Win[];
}

const daysAgo = (days: number) => minutesAfter(new Date(), -days * 24 * 60);

const SAMPLES: Record<string, Partial<Record<Campaign, Draws>>> = {
  13800000001: {
    wheel: { granted: 0, taken: 1, wins: [{ name: "现金红包1.88元", at: daysAgo(2) }] },
    grid: { granted: 0, taken: 1, wins: [{ name: "谢谢参与", at: daysAgo(2) }] },
    furnitureFinish220624: { granted: 4, taken: 1, wins: [{ name: "现金红包5.64元", at: daysAgo(4) }] },
    inviteEngineer220624: {
      granted: 2,
      taken: 1,
      wins: [{ name: "现金红包2.8元", at: daysAgo(1), factor: 2 }],
    },
    taskFinish20260618: { granted: 2, taken: 0, wins: [] },
  },
};
const drawsOf = slice<Engineer, Partial<Record<Campaign, Draws>>>(({ mobile }) => SAMPLES[mobile] ?? {});

const drawsIn = (engineer: Engineer, campaign: Campaign) =>
  (drawsOf(engineer)[campaign] ??= { granted: 0, taken: 0, wins: [] });

/** Offers that the sample account made before this world began. */
const earlierOffers = slice<Engineer, Date[]>(({ mobile }) =>
  mobile === "13800000001" ? [1, 2, 2, 3].map(daysAgo) : [],
);

/** Returns when the engineer made offers, newest first. */
export const offerTimes = (world: World, engineer: Engineer) =>
  [
    ...earlierOffers(engineer),
    ...world.orders.flatMap((order) => offerOf(order, engineer)?.at ?? []),
  ].toSorted((one, other) => other.getTime() - one.getTime());

export function invitees(world: World, engineer: Engineer): DrawInvitee[] {
  return invitationsBy(engineer).flatMap(({ mobile, at }) => {
    const info = engineerByMobile(world, mobile)?.info;
    if (!info) return [];
    const isChecked = info.idAuth === "1";
    const takesOrders = Boolean(Number(info.isCareFreeService));
    return {
      mobile: mobile.replace(/^(\d{3})\d{4}/, "$1****"),
      createTime: timeText(at),
      canLottery: isChecked && takesOrders ? 1 : 0,
      idAuth: isChecked ? "已认证" : "未认证",
      isCareFreeService: takesOrders ? "开启" : "关闭",
    };
  });
}

function earned(world: World, engineer: Engineer, campaign: Campaign): number {
  if (campaign === "wheel" || campaign === "grid") return offerTimes(world, engineer).length;
  if (campaign !== "inviteEngineer220624") return 0;
  return invitees(world, engineer).filter(({ canLottery }) => canLottery).length;
}

export function drawsLeft(world: World, engineer: Engineer, campaign: Campaign): number {
  const { granted, taken } = drawsIn(engineer, campaign);
  return earned(world, engineer, campaign) + granted - taken;
}

export function leaveDraws(world: World, engineer: Engineer, campaign: Campaign, count: number) {
  drawsIn(engineer, campaign).granted += count - drawsLeft(world, engineer, campaign);
}

export const winsOf = (engineer: Engineer, campaign: Campaign) =>
  drawsIn(engineer, campaign).wins.map(({ name, at, factor }) => ({
    prizeName: name,
    createTime: timeText(at),
    ...(factor && { multipleFactor: factor }),
  }));

/** Settings of the back office: closed campaigns, and the prize of the next draw. */
export const drawDesk = slice<World, { closed: Campaign[]; next: Partial<Record<Campaign, string>> }>(() => ({
  closed: [],
  next: {},
}));

export function campaignConfig(world: World, campaign: Campaign) {
  const isClosed = drawDesk(world).closed.includes(campaign);
  const today = dayText(world.now());
  return {
    activityStatus: isClosed ? 0 : 1,
    beginDate: daysAfter(today, -12),
    endDate: daysAfter(today, isClosed ? -1 : 18),
    msg: isClosed ? "活动已结束，感谢您的参与" : "",
  };
}

const anyOf = <Item>(items: Item[]) => items[Math.floor(Math.random() * items.length)] as Item;

/** Uses up one draw. Returns the prize that the back office has chosen for it, if any. */
function take(world: World, engineer: Engineer, campaign: Campaign): string | undefined {
  const { closed, next } = drawDesk(world);
  if (closed.includes(campaign)) refuse("活动已结束");
  if (drawsLeft(world, engineer, campaign) < 1) refuse("暂无抽奖机会");
  drawsIn(engineer, campaign).taken += 1;
  const settled = next[campaign];
  delete next[campaign];
  return settled;
}

function note(world: World, engineer: Engineer, campaign: Campaign, win: Omit<Win, "at">) {
  drawsIn(engineer, campaign).wins.unshift({ ...win, at: world.now() });
}

export function drawPrize(world: World, engineer: Engineer, campaign: "wheel" | "grid"): Prize {
  const prizes = campaign === "wheel" ? WHEEL : GRID;
  const settled = take(world, engineer, campaign);
  const prize = prizes.find(({ name }) => name === settled) ?? anyOf(prizes);
  prize.give?.(world, engineer);
  note(world, engineer, campaign, { name: prize.name });
  return prize;
}

/**
 * Draws a cash prize. It is random, unless the back office has chosen an amount for this draw, optionally with a
 * factor: "8.8×2".
 */
export function drawCash(world: World, engineer: Engineer, campaign: Campaign) {
  const settled = take(world, engineer, campaign)?.split("×").map(Number);
  const [amount = 0, factor = 1] = settled ?? [anyOf([0.88, 1.88, 2.8, 5.8, 8.8]), anyOf([1, 1, 2, 3])];
  const total = multiplyMoney(amount, factor);
  if (toCents(total) > 0) {
    giveCash(world, engineer, total);
    // Records of this campaign show amount and factor separately, the others only the total.
    const win = campaign === "inviteEngineer220624" ? { amount, factor } : { amount: Number(total) };
    note(world, engineer, campaign, { name: `现金红包${win.amount}元`, factor: win.factor });
  }
  return { lotteryAmount: amount, multilpleFactor: factor, totalAmount: Number(total) };
}

const OTHER_WINNERS: Partial<Record<Campaign, string[]>> = {
  grid: ["刘师傅抽中夏季工服", "吴师傅抽中活动扳手", "许师傅抽中折叠雨伞"],
};

/** Returns messages about engineers who have won. */
export const winners = (world: World, campaign: Campaign) => [
  ...world.engineers.flatMap((engineer) =>
    drawsIn(engineer, campaign).wins.map(({ name }) => `${engineer.info.name?.slice(0, 1)}师傅抽中${name}`),
  ),
  ...(OTHER_WINNERS[campaign] ?? ["刘师傅抽中现金红包8.8元", "吴师傅抽中现金红包5.8元"]),
];
