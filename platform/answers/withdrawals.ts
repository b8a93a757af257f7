import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { taxDetail, taxOn, withdrawBalance, withdrawInfo } from "../world/money/balanceWithdrawal";
import { payoutSetup } from "../world/money/payoutSetup";
import { withdrawalDetail, withdrawalsIn } from "../world/money/withdrawals";
import {
  checkPassword,
  hasPassedPassword,
  sendPasswordCode,
  setPassword,
  takePasswordCode,
} from "../world/money/withdrawPassword";

export default [
  answer(catalogue.getResetPwdSms, ({ world, engineer }) => sendPasswordCode(world, engineer)),
  answer(catalogue.verifyResetPwdSms, ({ world, engineer, body }) =>
    takePasswordCode(world, engineer, body.dynCode),
  ),
  answer(catalogue.setWithdrawPwd, ({ world, engineer, body }) =>
    setPassword(world, engineer, body.newPswd, body.confirmPswd),
  ),
  answer(catalogue.checkBeforeWithdraw, ({ world, engineer }) => ({
    nonPswd: !engineer.info.hasWithdrawPwd,
    pwdVerified: hasPassedPassword(world, engineer) ? 1 : 0,
  })),
  answer(catalogue.checkWithdrawPwd, ({ world, engineer, body }) => checkPassword(world, engineer, body.pwd)),

  answer(catalogue.getBalanceWithdrawInfoNewApi, ({ world, engineer }) => withdrawInfo(world, engineer)),
  answer(catalogue.calcWithdrawTaxPayApi, ({ engineer, body }) => ({ tax: taxOn(engineer, body.money) })),
  answer(catalogue.yunpayAgree, ({ engineer }) => {
    payoutSetup(engineer).hasAgreed = true;
  }),
  answer(catalogue.balanceWithdraw, ({ world, engineer, body }) =>
    withdrawBalance(world, engineer, body.accountType, {
      amount: body.applyAmtYuan,
      fines: body.toDeductAmount,
    }),
  ),

  answer(catalogue.withdrawHistory, ({ engineer, body }) => ({
    withdrawList: withdrawalsIn(engineer, Number(body.status)),
  })),
  answer(catalogue.withdrawDetails, ({ engineer, body }) => withdrawalDetail(engineer, body.withdrawId)),
  answer(catalogue.withdrawDetail, ({ engineer, body }) => taxDetail(engineer, body.id)),
];
