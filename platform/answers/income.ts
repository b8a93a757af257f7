// Movements of the wallet, and income from campaigns.
import * as catalogue from "@/apis/catalogue";
import { subtractMoney } from "@/common/money";
import { answer } from "../answer";
import {
  activityBalance,
  activityMovements,
  MOVABLE_AMOUNTS,
  movedLately,
  moveToWallet,
} from "../world/money/activityIncome";
import { sumOf } from "../world/money/amounts";
import {
  balanceRecords,
  isIncome,
  recordsOfMonth,
  settledBetween,
  settledOrderRecord,
} from "../world/money/income";
import { pageOf } from "../world/lists";
import { ordersOf } from "../world/ownOrders/lists";
import { payoutsOf, walletOf } from "../world/money/wallet";
import { withdrawnBy } from "../world/money/withdrawals";

const ACTIVITY_PAGE = 10;

export default [
  answer(catalogue.myBalanceInfo, ({ world, engineer }) => {
    const { totalBalance, enableBalance, frozenBalance } = walletOf(world, engineer);
    return { totalBalance, enableBalance, frozenBalance };
  }),
  answer(catalogue.balanceInOutRecordsApi, ({ world, engineer, body }) => {
    const records = recordsOfMonth(world, engineer, body.month);
    const income = records.filter(isIncome);
    const expense = records.filter((record) => !isIncome(record));
    const shown = { 1: income, 2: expense }[Number(body.type)] ?? records;
    return {
      list: pageOf(shown, body),
      totalIn: sumOf(shown.filter(isIncome)),
      totalOut: subtractMoney(0, sumOf(shown.filter((record) => !isIncome(record)))),
    };
  }),
  answer(catalogue.incomeMonthApi, ({ world, engineer }) => ({
    month: [
      ...new Set(
        balanceRecords(world, engineer)
          .filter(isIncome)
          .map(({ createTime }) => createTime.slice(0, 7)),
      ),
    ],
    hasWithdrawMoney: withdrawnBy(engineer),
  })),
  answer(catalogue.incomeDetailApi, ({ world, engineer, body }) => ({
    detail: recordsOfMonth(world, engineer, body.date).filter(isIncome),
  })),

  answer(catalogue.settlementHistory, ({ world, engineer }) => {
    const numbersAt = (stage: string) =>
      ordersOf(world, engineer)
        .filter(({ job }) => job.stage === stage)
        .map(({ orderNo }) => orderNo);
    return { notPaid: numbersAt("finished"), hasPaid: numbersAt("paid") };
  }),
  answer(catalogue.settlmentOrderlist, ({ world, engineer, body }) => {
    const orders = settledBetween(world, engineer, body.startMonth, body.endMonth);
    return {
      orderList: pageOf(orders, body).map((order) => settledOrderRecord(world, order)),
      pages: Math.ceil(orders.length / (Number(body.pageSize) || 10)),
      totalAmount: payoutsOf(world, orders),
    };
  }),

  answer(catalogue.getActivityEnableBalanceApi, ({ engineer }) => ({
    enableBalance: activityBalance(engineer),
  })),
  answer(catalogue.getActivityWithdrawConfigApi, () => ({ withdrawAmounts: MOVABLE_AMOUNTS })),
  answer(catalogue.getActivityWithdrawReportsApi, ({ world }) => ({ reports: movedLately(world) })),
  answer(catalogue.withdrawActivityIncomeApi, ({ world, engineer, body }) =>
    moveToWallet(world, engineer, body.amount),
  ),
  answer(catalogue.getActivityIncomePayRecordsApi, ({ engineer, body }) => {
    const movements = activityMovements(engineer);
    return {
      pages: Math.ceil(movements.length / ACTIVITY_PAGE),
      records: pageOf(movements, { page: body.page, pageSize: ACTIVITY_PAGE }),
    };
  }),
];
