/*
 * Connects the deposit calls to the payment, deposit and deferral functions of the world. Paying
 * through Alipay takes two calls: the first places the order and returns a token, which the second
 * exchanges for a payment URL. WeChat payment places its order through the same function but needs
 * only one call here.
 */
import * as catalogue from "@/apis/catalogue";
import { answer, WithMessage } from "../answer";
import { deferralFigures, endDeferral } from "../world/money/deferral";
import {
  askDepositBack,
  deferDeposit,
  deferralRecords,
  depositRecords,
  depositInfo,
  orderDeposit,
  payDepositFromWallet,
  reportTransfer,
} from "../world/money/deposits";
import { alipayOrder } from "../world/money/payments";

/**
 * The key from orderDeposit is sent as alipayToken or jsApiKey, depending on the payment method.
 */
export default [
  answer(catalogue.getDepositAmountAndLevel, ({ world, engineer }) => depositInfo(world, engineer)),
  answer(catalogue.alipayDepositPost, ({ world, engineer, body }) => ({
    alipayToken: orderDeposit(world, engineer, body),
  })),
  answer(catalogue.alipayDepositGet, ({ world, body }) => ({ url: alipayOrder(world, body.alipayToken) })),
  answer(catalogue.wxPayDeposit, ({ world, engineer, body }) => ({
    jsApiKey: orderDeposit(world, engineer, body),
  })),
  answer(catalogue.balanceDeposit, ({ world, engineer, body }) =>
    payDepositFromWallet(world, engineer, body),
  ),
  answer(catalogue.offlineDepositCert, ({ engineer, body }) => {
    // The transfer is only reported here; the reply tells the engineer to wait for its review.
    reportTransfer(engineer, body);
    return new WithMessage("提交成功，请等待审核", {});
  }),
  answer(catalogue.getDepositRecords, ({ engineer }) => ({ depositRecords: depositRecords(engineer) })),
  answer(catalogue.backDeposit, ({ world, engineer, body }) =>
    askDepositBack(world, engineer, body.tradeId, body.reason),
  ),

  answer(catalogue.openDepositCacheApi, ({ world, engineer }) => deferDeposit(world, engineer)),
  answer(catalogue.closeDepositCacheApi, ({ world, engineer }) => {
    // Ends the deferral with the reason "givenUp" before the reply says that the amount is in the
    // wallet.
    endDeferral(world, engineer, "givenUp");
    return new WithMessage("缓缴已关闭，缓缴金额已转入钱包余额", {});
  }),
  answer(catalogue.getDepositCacheRecordsApi, ({ world, engineer }) => deferralRecords(world, engineer)),
  answer(catalogue.getDepositCacheInfoApi, ({ world, engineer }) => {
    // Only the names change: held is sent as depositCacheAmount and missing as needCacheAmount.
    const { held, missing } = deferralFigures(world, engineer);
    return { depositCacheAmount: held, needCacheAmount: missing };
  }),
];
