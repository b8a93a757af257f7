// Security deposits: payments, what is still due, and refunds.
import type { DepositPayment, DepositRecord, DepositInfo, OfflineDeposit } from "@/apis/catalogue";
import type { NumberLike } from "@/apis/types";
import { addMoney, money, subtractMoney, toCents } from "@/common/money";
import { refuse } from "../../refusal";
import type { Engineer } from "../engineers";
import { rightsOf } from "../growth";
import { payoutOf, settledAt } from "../ownOrders/settlement";
import { serviceAreasOf } from "../serviceAreas";
import { slice } from "../slice";
import { hallStatusOf } from "../hallStatus";
import { minutesAfter, timeText } from "../times";
import type { World } from "../world";
import { book, DEPOSIT_REFUND } from "./bookings";
import {
  deferralFigures,
  deferredOrders,
  endDeferral,
  hasDeferred,
  openDeferral,
  runningDeferral,
} from "./deferral";
import { beginMembership } from "./membership";
import { askForPayment } from "./payments";
import { payFromWallet, walletOf } from "./wallet";

/** The deposit that an engineer's service city requires, in yuan. */
const DUE = 2000;

/** Deposit levels, highest first. */
const LEVELS = [
  { level: 3, from: 2000, name: "金牌保证金" },
  { level: 2, from: 1000, name: "银牌保证金" },
  { level: 1, from: 1, name: "铜牌保证金" },
];

const DAY = 24 * 60;

/** The codes by which the app knows the states of a deposit. */
export const DEPOSIT_STATES = { 已缴纳: 0, 退还审核中: 1, 已退还: 2 } as const;
export type DepositState = keyof typeof DEPOSIT_STATES;

interface Deposit {
  readonly tradeId: string;
  readonly amount: string;
  readonly at: Date;
  state: DepositState;
  /** Why the engineer wants the deposit back. */
  reason?: string;
}

interface Deposits {
  /** All deposits that the engineer has paid, oldest first. */
  paid: Deposit[];
  /** Bank transfers that the engineer has reported and the back office has not confirmed yet. */
  reported: OfflineDeposit[];
}

const newDeposit = ({ id }: Engineer, amount: NumberLike, at: Date): Deposit => ({
  // Real trade ids have more digits than a JavaScript number can hold. These are as long, so that tests find pages that
  // convert a trade id to a number.
  tradeId: `${timeText(at).replace(/\D/g, "")}2200${String(id).padStart(10, "0")}`,
  amount: money(amount),
  at,
  state: "已缴纳",
});

/** An engineer's deposits. Sample accounts with a deposit paid half of it 130 days ago and half 20 days ago. */
export const depositsOf = slice<Engineer, Deposits>((engineer) => {
  const half = Number(engineer.info.depositAmount) / 2;
  const now = new Date();
  const paid = [130, 20].map((days) => newDeposit(engineer, half, minutesAfter(now, -days * DAY)));
  return { paid: half > 0 ? paid : [], reported: [] };
});

function setDepositAmount({ info }: Engineer, amount: string) {
  info.depositAmount = Number(amount);
  info.depositLevelName = LEVELS.find(({ from }) => Number(amount) >= from)?.name ?? "";
}

/** Returns whether the next deposit earns a membership card for a year: only the first one does. */
export const earnsCard = (engineer: Engineer) => depositsOf(engineer).paid.length === 0;

export function addDeposit(world: World, engineer: Engineer, amount: NumberLike) {
  if (earnsCard(engineer)) beginMembership(world, engineer, { name: "年卡", days: 365 });
  depositsOf(engineer).paid.push(newDeposit(engineer, amount, world.now()));
  setDepositAmount(engineer, addMoney(engineer.info.depositAmount, amount));
  const hallStatus = hallStatusOf(engineer);
  hallStatus.needsHigherDeposit = false;
  // Remove the hint about a low credit score if it asked for this payment.
  if (hallStatus.creditHint.needPayDeposit || hallStatus.creditHint.needSupDeposit)
    hallStatus.creditHint = {};
}

/** Turns a deferred deposit into a paid one once enough income was put aside. The surplus goes to the wallet. */
function completeDeferral(world: World, engineer: Engineer) {
  const running = runningDeferral(engineer);
  if (!running || toCents(deferralFigures(world, engineer).missing) > 0) return;
  const surplus = subtractMoney(deferralFigures(world, engineer).held, running.target);
  endDeferral(world, engineer, "complete");
  addDeposit(world, engineer, running.target);
  if (toCents(surplus)) book(world, engineer, "缓缴完成后超出的金额", surplus);
}

const leftToPay = ({ info }: Engineer) => Math.max(DUE - Number(info.depositAmount ?? 0), 0);

export function depositInfo(world: World, engineer: Engineer): DepositInfo {
  completeDeferral(world, engineer);
  const { city = "", info } = serviceAreasOf(engineer);
  const held = engineer.info.depositAmount ?? 0;
  return {
    depositLevel: LEVELS.find(({ from }) => Number(held) >= from)?.level ?? 0,
    depositLevelRatio: 8,
    depositAmount: held,
    leftDepositAmount: leftToPay(engineer),
    totalDepositAmount: held,
    cityLevelDeposit: DUE,
    balance: walletOf(world, engineer).enableBalance,
    depositCacheActive: runningDeferral(engineer) ? 1 : 0,
    ...rightsOf(engineer),
    serviceAreasCity: Object.keys(info?.defaultAreas ?? {}).length ? (city.split("|").at(-1) ?? "") : "",
  };
}

function amountOf({ moneyToPay }: Pick<DepositPayment, "moneyToPay">): string {
  if (toCents(moneyToPay) <= 0) refuse("缴纳金额不正确");
  return money(moneyToPay);
}

/**
 * Starts a deposit that is paid by Alipay or WeChat, and returns the payment's key. The deposit is added once the
 * payment has arrived.
 */
export function orderDeposit(world: World, engineer: Engineer, asked: DepositPayment): string {
  const amount = amountOf(asked);
  const onPaid = () => addDeposit(world, engineer, amount);
  return askForPayment(world, { amount, purpose: "合约保证金", onPaid }).key;
}

export function payDepositFromWallet(world: World, engineer: Engineer, asked: DepositPayment) {
  const amount = amountOf(asked);
  payFromWallet(world, engineer, "缴纳保证金", amount);
  addDeposit(world, engineer, amount);
}

export function reportTransfer(engineer: Engineer, transfer: OfflineDeposit) {
  const { reported } = depositsOf(engineer);
  // The serial number identifies a transfer, so a second report of the same one is ignored.
  if (!reported.some(({ depositSerialNo }) => depositSerialNo === transfer.depositSerialNo))
    reported.push(transfer);
}

/** The back office confirms a reported transfer, after the money has arrived on the platform's account. */
export function findTransfer(world: World, engineer: Engineer, serialNo?: string) {
  const { reported } = depositsOf(engineer);
  const index = reported.findIndex(
    ({ depositSerialNo }) => depositSerialNo === (serialNo ?? depositSerialNo),
  );
  if (index < 0) refuse("没有待确认的转账");
  const [{ depositFee }] = reported.splice(index, 1);
  addDeposit(world, engineer, depositFee);
}

/** Returns the engineer's deposits, newest first. */
export const depositRecords = (engineer: Engineer): DepositRecord[] =>
  depositsOf(engineer)
    .paid.map(({ tradeId, amount, at, state }) => ({
      tradeId,
      amount,
      tradeTime: timeText(at),
      depositStatus: DEPOSIT_STATES[state],
      depositStatusDesc: state,
    }))
    .toReversed();

export const depositNamed = (engineer: Engineer, tradeId?: NumberLike): Deposit =>
  depositsOf(engineer).paid.find((one) => one.tradeId === tradeId) ?? refuse("没有找到该笔保证金");

const KEPT_DAYS = 45;

export function askDepositBack(world: World, engineer: Engineer, tradeId: NumberLike, reason: string) {
  const deposit = depositNamed(engineer, tradeId);
  if (deposit.state !== "已缴纳") refuse("该笔保证金已申请退还");
  if (minutesAfter(deposit.at, KEPT_DAYS * DAY) > world.now()) refuse(`缴纳满${KEPT_DAYS}天后才能申请退还`);
  if (!reason) refuse("退还原因不能为空");
  Object.assign(deposit, { state: "退还审核中", reason });
}

/** The back office grants or refuses a refund. */
export function answerRefund(world: World, engineer: Engineer, deposit: Deposit, isGranted: boolean) {
  if (deposit.state !== "退还审核中") refuse("该笔保证金没有待审核的退还申请");
  deposit.state = isGranted ? "已退还" : "已缴纳";
  if (!isGranted) return;
  setDepositAmount(engineer, subtractMoney(engineer.info.depositAmount, deposit.amount));
  book(world, engineer, DEPOSIT_REFUND, deposit.amount);
}

export function deferDeposit(world: World, engineer: Engineer) {
  if (hasDeferred(engineer)) refuse("您已使用过缓缴机会，请直接缴纳保证金");
  if (depositsOf(engineer).paid.length) refuse("仅首次缴纳保证金的师傅可以缓缴");
  openDeferral(world, engineer, money(leftToPay(engineer)));
}

/** Returns the orders that paid into the deferred deposit, newest first. */
export const deferralRecords = (world: World, engineer: Engineer) =>
  deferredOrders(world, engineer)
    .map((order) => ({
      orderNo: order.orderNo,
      amount: payoutOf(world, order),
      tradeTime: timeText(settledAt(order)),
    }))
    .toReversed();
