/*
 * Answers the operations on an engineer's bills, from the list through confirmation and appeal to
 * withdrawal, and shows how a single order was settled. Handlers for one bill first turn the
 * `billId` into a bill with `billOf`, which also gets the engineer, and then pass that bill on to
 * the money functions. The settlement answer starts from an order instead and joins its price
 * detail with its fine.
 */
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { refuse } from "../refusal";
import {
  appealBill,
  BILL_TABS,
  billOf,
  billPayment,
  billRecord,
  billsIn,
  canBeWithdrawn,
  confirmBill,
  ordersOnBill,
  withdrawBill,
} from "../world/money/bills";
import { fineOf } from "../world/money/fines";
import { ownOrder } from "../world/ownOrders/moves";
import { priceDetail } from "../world/ownOrders/settlement";
import { WITHDRAWAL_STATES } from "../world/money/withdrawals";

/**
 * An appeal arrives as JSON text in `appealList`; text that can't be parsed throws before
 * `appealBill` runs. Both `getBillAppealDetail` and `complainFeedback` return the bill's
 * `appeals`.
 */
export default [
  answer(catalogue.billCommonConfig, () => ({
    billTypeConfig: BILL_TABS,
    withdrawStatusConfig: WITHDRAWAL_STATES,
  })),
  answer(catalogue.billList, ({ world, engineer, body }) => billsIn(world, engineer, body.billType)),
  answer(catalogue.billDetail, ({ world, engineer, body }) => {
    // One lookup serves both parts of the answer, so the record and the flag describe the same
    // bill.
    const bill = billOf(world, engineer, body.billId);
    return {
      billDetail: billRecord(world, engineer, bill),
      canBeWithdrawn: canBeWithdrawn(world, engineer, bill),
    };
  }),
  answer(catalogue.billOrderList, ({ world, engineer, body }) =>
    ordersOnBill(world, engineer, billOf(world, engineer, body.billId)),
  ),
  answer(catalogue.confirmBill, ({ world, engineer, body }) =>
    confirmBill(world, engineer, billOf(world, engineer, body.billId)),
  ),
  answer(catalogue.getBill, ({ world, engineer, body }) => {
    billOf(world, engineer, body.billId);
    // Just the "@" is checked: "a@b" passes and "ab" is refused.
    if (!body.email.includes("@")) refuse("邮箱地址格式不正确");
  }),

  answer(catalogue.appealBill, ({ world, engineer, body }) =>
    appealBill(world, engineer, billOf(world, engineer, body.billId), JSON.parse(body.appealList)),
  ),
  answer(
    catalogue.getBillAppealDetail,
    ({ world, engineer, body }) => billOf(world, engineer, body.billId).appeals,
  ),
  answer(
    catalogue.complainFeedback,
    ({ world, engineer, body }) => billOf(world, engineer, body.billId).appeals,
  ),
  answer(catalogue.getApplyPaymentDetail, ({ world, engineer, body }) =>
    billPayment(world, engineer, billOf(world, engineer, body.billId)),
  ),
  answer(catalogue.billWithdraw, ({ world, engineer, body }) =>
    withdrawBill(world, engineer, billOf(world, engineer, body.billId), body.accountType),
  ),

  answer(catalogue.orderSettlementDetail, ({ world, engineer, body: { orderNo } }) => {
    const order = ownOrder(world, engineer, orderNo);
    // `amount` becomes `payout` below, where `??` turns a missing amount into 0.
    const { amount, fees, productName, finishTime, settleTime } = priceDetail(world, order);
    // `fineOf` also returns an `amount`, so it is renamed here to keep the penalty apart from the
    // payout.
    const { amount: penalty, reason: penaltyReason } = fineOf(engineer, order);
    return {
      orderNo,
      payout: amount ?? 0,
      fees,
      productName,
      finishTime,
      settleTime,
      penalty,
      penaltyReason,
    };
  }),
];
