// Dividends: what engineers earn by inviting others, as a share of their orders and as days of membership.
import type { Invitee, InviteSummary, ShareBalance, ShareIncome } from "@/apis/catalogue";
import type { NumberLike } from "@/apis/types";
import { multiplyMoney, subtractMoney, toCents } from "@/common/money";
import { refuse } from "../../refusal";
import { engineerByMobile, type Engineer } from "../engineers";
import { invitationPages, invitationsBy } from "../invitations";
import { ordersOf } from "../ownOrders/lists";
import { settledAt } from "../ownOrders/settlement";
import { slice } from "../slice";
import { minutesAfter, timeText } from "../times";
import type { World } from "../world";
import { sumOf } from "./amounts";
import { book, bookingsOf } from "./bookings";
import { beginMembership } from "./membership";
import { FEEDBACK_DAYS } from "./wallet";

const RATE = 0.01;
const DAYS_PER_ORDER = 1;
/** Orders count for this many days after the invitation. */
const VALID_DAYS = 365;
const TO_WALLET = "邀请分红转入";

type Kind = "engineer" | "firm";

interface Guest {
  kind: Kind;
  name: string;
  since: Date;
  /** The guest's orders. Only those whose finished work the merchant has accepted. */
  orders: { product: string; price: NumberLike; at: Date }[];
}

const daysAgo = (now: Date, days: number) => minutesAfter(now, -days * 24 * 60);

/**
 * Engineers and merchants who were invited before this world began: kind, name, days since the invitation, number of
 * orders, product, price.
 */
const EARLIER_GUESTS: [Kind, string, days: number, count: number, product: string, price: number][] = [
  ["engineer", "何志远", 300, 12, "智能锁安装", 280],
  ["engineer", "唐大伟", 160, 6, "吸顶灯安装", 150],
  ["engineer", "邓海波", 20, 3, "电动晾衣机安装", 120],
  ["engineer", "罗建军", 420, 7, "窗帘安装", 200],
  ["firm", "好门面智能锁专营店", 210, 9, "智能锁安装", 300],
  ["firm", "美居灯饰旗舰店", 30, 2, "吊灯安装", 180],
];

const earlierGuests = slice<Engineer, Guest[]>(({ id }) => {
  const now = new Date();
  if (id !== 10001) return [];
  return EARLIER_GUESTS.map(([kind, name, days, count, product, price]) => ({
    kind,
    name,
    since: daysAgo(now, days),
    orders: Array.from({ length: count }, (_, index) => ({
      product,
      price: price + (index % 3) * 20,
      at: daysAgo(now, days - ((index + 1) * Math.min(days, VALID_DAYS)) / (count + 1)),
    })),
  }));
});

export const acceptedOrders = (world: World, engineer: Engineer) =>
  ordersOf(world, engineer)
    .filter(({ job }) => job.stage === "finished" || job.stage === "paid")
    .map((order) => ({
      product: order.products[0]?.productTypeName ?? "",
      price: order.price,
      at: settledAt(order),
    }));

/** Returns everyone whom an engineer has invited, newest first. */
export function guestsOf(world: World, inviter: Engineer): Guest[] {
  const engineers = invitationsBy(inviter).flatMap(({ mobile, at: since }): Guest[] => {
    const engineer = engineerByMobile(world, mobile);
    if (!engineer) return [];
    const orders = acceptedOrders(world, engineer).filter(({ at }) => at >= since);
    return [{ kind: "engineer", name: engineer.info.name ?? "", since, orders }];
  });
  const firms = invitationPages(world)
    .firms.filter(({ inviteCode }) => inviteCode === inviter.info.inviteCode)
    .map(({ name, at }): Guest => ({ kind: "firm", name, since: at, orders: [] }));
  return [...engineers, ...firms, ...earlierGuests(inviter)].toSorted(
    (one, other) => other.since.getTime() - one.since.getTime(),
  );
}

const endOf = ({ since }: Guest) => minutesAfter(since, VALID_DAYS * 24 * 60);

const sharesOf = (guest: Guest) =>
  guest.orders
    .filter(({ at }) => at < endOf(guest))
    .map(({ product, price, at }) => ({
      kind: guest.kind,
      name: guest.name,
      product,
      at,
      amount: multiplyMoney(price, RATE),
    }));

const allShares = (world: World, inviter: Engineer) => guestsOf(world, inviter).flatMap(sharesOf);

const days = (shares: unknown[]) => shares.length * DAYS_PER_ORDER;

const daysReceived = slice<Engineer, { days: number }>(({ id }) => ({ days: id === 10001 ? 24 : 0 }));

const movedOf = (engineer: Engineer) => bookingsOf(engineer).list.filter(({ name }) => name === TO_WALLET);

export function shareBalance(world: World, engineer: Engineer): ShareBalance {
  const shares = allShares(world, engineer);
  const freeSince = daysAgo(world.now(), FEEDBACK_DAYS);
  const free = shares.filter(({ at }) => at <= freeSince);
  const totalCardDays = days(shares);
  return {
    enableShare: subtractMoney(sumOf(free), sumOf(movedOf(engineer))),
    waitShare: subtractMoney(sumOf(shares), sumOf(free)),
    totalCardDays,
    remainCardDays: totalCardDays - daysReceived(engineer).days,
  };
}

export function moveShareToWallet(world: World, engineer: Engineer, amount: NumberLike) {
  if (toCents(amount) <= 0) refuse("请选择提现金额");
  if (toCents(shareBalance(world, engineer).enableShare) < toCents(amount)) refuse("可提现金额不足");
  book(world, engineer, TO_WALLET, amount);
}

/** Returns the dividends moved to the wallet, newest first. */
export const movedShares = (engineer: Engineer) =>
  movedOf(engineer)
    .map(({ amount, at }) => ({ amount, createTime: timeText(at) }))
    .toReversed();

export function receiveMembership(world: World, engineer: Engineer) {
  const waiting = Number(shareBalance(world, engineer).remainCardDays);
  if (waiting <= 0) refuse("当前可领取会员天数为0");
  daysReceived(engineer).days += waiting;
  beginMembership(world, engineer, { name: `${waiting}天会员卡`, days: waiting });
}

export function inviteSummary(world: World, engineer: Engineer): InviteSummary {
  const guests = guestsOf(world, engineer);
  const figuresOf = (kind: Kind) => {
    const ofKind = guests.filter((guest) => guest.kind === kind);
    const shares = ofKind.flatMap(sharesOf);
    return { count: ofKind.length, share: sumOf(shares), days: days(shares) };
  };
  const vendor = figuresOf("engineer");
  const channel = figuresOf("firm");
  return {
    vendorInviteCount: vendor.count,
    vendorShare: vendor.share,
    vendorCardDays: vendor.days,
    channelInviteCount: channel.count,
    channelShare: channel.share,
    channelCardDays: channel.days,
  };
}

/**
 * Returns the invited engineers or merchants. `isExpired` selects the engineers whose new orders earn nothing any more;
 * it has no effect on merchants.
 */
export function inviteesOf(world: World, engineer: Engineer, kind: Kind, isExpired = false): Invitee[] {
  return guestsOf(world, engineer)
    .filter((guest) => guest.kind === kind)
    .filter((guest) => kind === "firm" || endOf(guest) <= world.now() === isExpired)
    .map((guest) => ({
      name: guest.name,
      createTime: timeText(guest.since),
      enableShare: sumOf(sharesOf(guest)),
      shareCardDays: days(sharesOf(guest)),
    }));
}

/** Returns the engineer's dividends, newest first, optionally only those from engineers or from merchants. */
export const shareIncome = (world: World, engineer: Engineer, kind?: Kind): ShareIncome[] =>
  allShares(world, engineer)
    .filter((share) => !kind || share.kind === kind)
    .toSorted((one, other) => other.at.getTime() - one.at.getTime())
    .map(({ name, product, at, amount }) => ({
      name,
      productName: product,
      createTime: timeText(at),
      shareFee: amount,
    }));

/** Engineers without an account, who only fill the ranking: their dividends and days of membership. */
const MADE_UP_ENGINEERS: [name: string, fee: string, days: number][] = [
  ["张师傅", "1286.40", 180],
  ["赵师傅", "932.10", 126],
  ["钱师傅", "655.80", 98],
  ["马师傅", "410.00", 60],
  ["胡师傅", "268.50", 41],
  ["郭师傅", "152.30", 22],
  ["林师傅", "77.60", 0],
  ["高师傅", "36.20", 8],
  ["梁师傅", "12.50", 0],
];

const publicName = ({ info }: Engineer) => `${info.name?.slice(0, 1)}师傅`;

export const shareRanking = (world: World) =>
  [
    ...MADE_UP_ENGINEERS.map(([name, shareFee, shareCardDays]) => ({ name, shareFee, shareCardDays })),
    ...world.engineers.map((engineer) => {
      const shares = allShares(world, engineer);
      return { name: publicName(engineer), shareFee: sumOf(shares), shareCardDays: days(shares) };
    }),
  ]
    .filter(({ shareFee }) => toCents(shareFee) > 0)
    .toSorted((one, other) => toCents(other.shareFee) - toCents(one.shareFee));

/** Returns messages about engineers who have moved dividends to their wallet. Engineers of this world come first. */
export const movedSharesLately = (world: World) => [
  ...world.engineers.flatMap((engineer) =>
    movedOf(engineer).map(({ amount }) => `${publicName(engineer)}刚刚提现分红${Number(amount)}元`),
  ),
  ...MADE_UP_ENGINEERS.slice(0, 4).map(([name], index) => `${name}提现分红${[200, 100, 50, 20][index]}元`),
];
