// Fines for orders. The next withdrawal deducts them, unless an appeal succeeds.
import type { FineAppeal, FineAppealBody, FineDetail, Fine as FineRecord } from "@/apis/catalogue";
import type { NumberLike } from "@/apis/types";
import { money, toCents } from "@/common/money";
import type { Sent } from "../../answer";
import { refuse } from "../../refusal";
import { engineerById, type Engineer } from "../engineers";
import { fineNotice, notify } from "../messages";
import type { Order } from "../orders";
import { EXAMPLE_PICTURE } from "../pictures";
import { slice } from "../slice";
import { dayText, daysAfter, minutesAfter, timeText } from "../times";
import type { World } from "../world";
import { sumOf } from "./amounts";
import { book } from "./bookings";
import { payAmountOf, validWithdrawals } from "./withdrawals";

const APPEAL_DAYS = 7;
const DAY = 24 * 60;

interface Appeal {
  readonly at: Date;
  readonly comment: string;
  /** Storage keys of the pictures that the engineer has added to the appeal. */
  readonly pictures: string[];
  readonly files: string[];
  review?: { at: Date; comment: string; hasLifted: boolean };
}

interface Fine {
  /** The fine in yuan; "0.00" if there is none or it has been lifted. */
  amount: string;
  raisedAt?: Date;
  reason?: string;
  pictures: string[];
  /** Why the engineer can't appeal; undefined if they can. */
  finalBecause?: string;
  /** Id of the withdrawal that deducted the fine. */
  takenBy?: number;
  appeals: Appeal[];
}

const noFine = (): Fine => ({ amount: "0.00", pictures: [], takenBy: undefined, appeals: [] });

const daysAgo = (days: number) => minutesAfter(new Date(), -days * DAY);

/** Sample fines by order number: one that the next withdrawal deducts, and one that was lifted. */
const SAMPLES: Record<string, () => Fine> = {
  8600000009: () => ({
    amount: "10.00",
    raisedAt: daysAgo(2),
    reason: "客户反馈完工后现场垃圾未带走，回访属实",
    pictures: [EXAMPLE_PICTURE],
    appeals: [],
  }),
  8600000010: () => ({
    amount: "0.00",
    raisedAt: daysAgo(1),
    reason: "订单取消前未联系客户",
    pictures: [],
    appeals: [
      {
        at: daysAgo(0.8),
        comment: "取消前已打过两次电话，客户说不需要安装了，附通话记录。",
        pictures: [EXAMPLE_PICTURE],
        files: [],
        review: { at: daysAgo(0.3), comment: "通话记录属实，罚款已撤销。", hasLifted: true },
      },
    ],
  }),
};

/**
 * Fines for an order, by engineer id. If the order is assigned to somebody else, they stay with the engineer who got
 * them.
 */
const finesByEngineer = slice<Order, Record<number, Fine>>(({ orderNo, job }) =>
  job && orderNo in SAMPLES ? { [job.engineerId]: SAMPLES[orderNo]() } : {},
);

export const fineOf = ({ id }: Engineer, order: Order): Fine => (finesByEngineer(order)[id] ??= noFine());

const finesFor = (engineer: Engineer, orders: Order[]) => orders.map((order) => fineOf(engineer, order));

export const sumOfFines = (engineer: Engineer, orders: Order[]) => sumOf(finesFor(engineer, orders));

const lastAppealDay = ({ raisedAt }: Fine) => raisedAt && daysAfter(dayText(raisedAt), APPEAL_DAYS);

/** Fines the engineer of an order. A new fine replaces their earlier one for the same order. */
export function fineOrder(
  world: World,
  order: Order,
  { amount, ...why }: Pick<Fine, "reason" | "finalBecause"> & { amount?: NumberLike },
) {
  if (toCents(amount) <= 0) refuse("请填写罚款金额");
  const engineer = engineerById(world, order.job?.engineerId) ?? refuse("该订单还没有师傅");
  const { reason = "未按约定时间上门", finalBecause } = why;
  const raised = { amount: money(amount), raisedAt: world.now(), reason, finalBecause };
  const fine = Object.assign(fineOf(engineer, order), noFine(), raised);
  const message = `${reason}，${finalBecause ?? `可申诉至 ${lastAppealDay(fine)}`}`;
  notify(world, engineer, fineNotice(order.orderNo, raised.amount, message));
}

/** Returns the withdrawal that deducted the order's fine. */
export const takerOf = (engineer: Engineer, order: Order) =>
  validWithdrawals(engineer).find(({ id }) => id === fineOf(engineer, order).takenBy);

/** Returns the orders with fines that the next withdrawal deducts. */
const owingOrders = (world: World, engineer: Engineer): Order[] =>
  world.orders.filter((order) => toCents(fineOf(engineer, order).amount) > 0 && !takerOf(engineer, order));

export const openFines = (world: World, engineer: Engineer) =>
  sumOfFines(engineer, owingOrders(world, engineer));

export function takeFines(engineer: Engineer, orders: Order[], withdrawalId: number) {
  for (const fine of finesFor(engineer, orders)) if (toCents(fine.amount)) fine.takenBy = withdrawalId;
}

export const takeOpenFines = (world: World, engineer: Engineer, withdrawalId: number) =>
  takeFines(engineer, owingOrders(world, engineer), withdrawalId);

/** Returns all orders for which the engineer has ever been fined, newest first. */
export const finedOrders = (world: World, engineer: Engineer): Order[] =>
  world.orders
    .filter((order) => fineOf(engineer, order).raisedAt)
    .toSorted(
      (one, other) => Number(fineOf(engineer, other).raisedAt) - Number(fineOf(engineer, one).raisedAt),
    );

export const openAppeal = ({ appeals }: Fine) => appeals.find(({ review }) => !review);

function appealStatus({ appeals }: Fine): string {
  const latest = appeals.at(-1);
  if (!latest) return "";
  if (!latest.review) return "申诉中";
  return latest.review.hasLifted ? "申诉成功" : "申诉失败";
}

export function fineRecord(engineer: Engineer, order: Order): FineRecord {
  const fine = fineOf(engineer, order);
  const taker = takerOf(engineer, order);
  return {
    deductId: Number(order.orderNo.replace(/\D/g, "").slice(-8)),
    tovadaOrderNo: order.orderNo,
    status: taker ? 1 : 0,
    withdrawId: taker?.id ?? 0,
    comment: fine.reason,
    amount: fine.amount,
    appealStatus: appealStatus(fine),
    appealEndDate: toCents(fine.amount) ? lastAppealDay(fine) : undefined,
    cannotAppealReason: fine.finalBecause,
  };
}

export const finesIn = (
  world: World,
  engineer: Engineer,
  { status, orderNo, withdrawId }: { status?: NumberLike; orderNo?: string; withdrawId?: NumberLike },
) =>
  finedOrders(world, engineer)
    .map((order) => fineRecord(engineer, order))
    .filter(
      (fine) =>
        (orderNo
          ? fine.tovadaOrderNo.includes(orderNo)
          : !status || String(fine.status) === String(status)) &&
        (!withdrawId || String(fine.withdrawId) === String(withdrawId)),
    );

/** Returns the fines that the next withdrawal deducts. */
export const finesToTake = (world: World, engineer: Engineer) =>
  owingOrders(world, engineer).map((order) => fineRecord(engineer, order));

/** Returns the order to which a fine belongs, by the id of the fine. */
export const finedOrder = (world: World, engineer: Engineer, deductId: NumberLike): Order =>
  finedOrders(world, engineer).find(
    (order) => String(fineRecord(engineer, order).deductId) === String(deductId),
  ) ?? refuse("没有找到该罚款");

type Address = (key: string) => string;

const appealRecord = ({ at, comment, pictures, files, review }: Appeal, address: Address): FineAppeal => ({
  appealTime: timeText(at),
  appealComment: comment,
  appealPic: pictures.map(address),
  appealFiles: files.map(address),
  ...(review && {
    dealTime: timeText(review.at),
    dealComment: review.comment,
    dealOperator: "平台客服",
    reviewPics: [],
  }),
});

export function fineDetail(engineer: Engineer, order: Order, address: Address): FineDetail {
  const { pictures, appeals } = fineOf(engineer, order);
  const taker = takerOf(engineer, order);
  const records = appeals.map((appeal) => appealRecord(appeal, address)).toReversed();
  return {
    ...fineRecord(engineer, order),
    commentPics: pictures.map(address),
    appealDetail: records[0],
    appealTracks: records,
    withdrawDetail: taker && {
      withdrawId: taker.id,
      createTime: `${timeText(taker.at)}.0`,
      amount: taker.amount,
      paidAmount: payAmountOf(taker),
      payTime: taker.paidAt && timeText(taker.paidAt),
    },
  };
}

const keysIn = (text = "") => text.split(",").filter(Boolean);

export function appealFine(world: World, engineer: Engineer, body: Sent<FineAppealBody>) {
  const order = finedOrder(world, engineer, body.deductId);
  const fine = fineOf(engineer, order);
  if (openAppeal(fine)) refuse("申诉中，不可重复申诉");
  if (fine.finalBecause) refuse(fine.finalBecause);
  const lastDay = fineRecord(engineer, order).appealEndDate;
  if (!lastDay || lastDay < dayText(world.now())) refuse("该罚款已过申诉期限");
  if (!body.appealComment) refuse("请填写申诉说明");
  fine.appeals.push({
    at: world.now(),
    comment: body.appealComment,
    pictures: keysIn(body.appealPic),
    files: keysIn(body.appealFiles),
  });
}

/**
 * Decides an appeal: a `refusal` keeps the fine, otherwise it is lifted. If it was already deducted, the wallet gets it
 * back.
 */
export function reviewAppeal(world: World, engineer: Engineer, order: Order, refusal?: string) {
  const fine = fineOf(engineer, order);
  const appeal = openAppeal(fine) ?? refuse("该罚款没有待处理的申诉");
  const hasLifted = !refusal;
  const comment = refusal ?? "申诉属实，罚款已撤销";
  appeal.review = { at: world.now(), comment, hasLifted };
  const { deductId, tovadaOrderNo, status } = fineRecord(engineer, order);
  notify(world, engineer, {
    type: "4",
    title: `罚款${appealStatus(fine)}`,
    text: comment,
    orderNos: [tovadaOrderNo],
    link: { pageName: "deductOrderDetail", query: { deductId, tovadaOrderNo, status } },
  });
  if (!hasLifted) return;
  if (takerOf(engineer, order)) book(world, engineer, "罚款退回", fine.amount);
  fine.amount = "0.00";
}

/** Refuses withdrawals during an appeal, because the amount to deduct is not known until then. */
export function refuseWhileAppealing(world: World, engineer: Engineer) {
  if (finedOrders(world, engineer).some((order) => openAppeal(fineOf(engineer, order))))
    refuse("您有罚款正在申诉，处理完成后即可提现");
}
