// The movements of an engineer's wallet: income and payments.
import type { BalanceRecord, SettledOrder } from "@/apis/catalogue";
import { subtractMoney, toCents } from "@/common/money";
import { movedToWallet } from "./activityIncome";
import { bookingsOf } from "./bookings";
import { amountPutAside } from "./deferral";
import type { Engineer } from "../engineers";
import type { OwnOrder } from "../ownOrders/moves";
import { payoutOf, settledAt } from "../ownOrders/settlement";
import { timeText } from "../times";
import { settledOrders } from "./wallet";
import { validWithdrawals } from "./withdrawals";
import type { World } from "../world";

/** Returns all movements of the wallet, newest first. */
export function balanceRecords(world: World, engineer: Engineer): (BalanceRecord & { createTime: string })[] {
  const { frozen, free, putAside } = settledOrders(world, engineer);
  const payout = (order: OwnOrder) => payoutOf(world, order);
  const incomeFrom = (orders: OwnOrder[], status: string, amountOf = payout) =>
    orders.map((order) => ({
      name: order.products[0]?.productTypeName ?? "订单收入",
      orderNo: order.orderNo,
      amount: amountOf(order),
      status,
      at: settledAt(order),
    }));
  const fromActivities = movedToWallet(engineer).map(({ amount, at }) => ({
    name: "活动收入转入",
    amount,
    status: "已入账",
    at,
  }));
  const booked = bookingsOf(engineer).list.map((booking) => ({ ...booking, status: "已入账" }));
  const withdrawals = validWithdrawals(engineer).map(({ amount, state, at }) => ({
    name: "余额提现",
    amount: subtractMoney(0, amount),
    status: state,
    at,
  }));
  return [
    ...incomeFrom(frozen, "反馈期中"),
    ...incomeFrom(free, "已入账"),
    ...incomeFrom(putAside, "已转入缓缴账户", (order) => amountPutAside(world, engineer, order)),
    ...fromActivities,
    ...booked,
    ...withdrawals,
  ]
    .toSorted((one, other) => other.at.getTime() - one.at.getTime())
    .map(({ at, ...record }) => ({ ...record, createTime: timeText(at) }));
}

export const isIncome = ({ amount }: BalanceRecord) => toCents(amount) > 0;

/** Returns the wallet's movements in a month, written as "2024-05" or "2024/05". */
export const recordsOfMonth = (world: World, engineer: Engineer, month: string) =>
  balanceRecords(world, engineer).filter(({ createTime }) => createTime.startsWith(month.replace("/", "-")));

/** Returns the orders that were settled between two days, newest first. */
export function settledBetween(world: World, engineer: Engineer, first: string, last: string) {
  return Object.values(settledOrders(world, engineer))
    .flat()
    .filter((order) => {
      const day = timeText(settledAt(order)).slice(0, 10);
      return day >= first && day <= last;
    })
    .toSorted((one, other) => settledAt(other).getTime() - settledAt(one).getTime());
}

export const settledOrderRecord = (world: World, order: OwnOrder): SettledOrder => ({
  orderNo: order.orderNo,
  productName: order.products[0]?.productTypeName,
  payout: payoutOf(world, order),
  settleTime: timeText(settledAt(order)),
});
