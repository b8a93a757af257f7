import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import {
  checkPassword,
  hasPassedPassword,
  withdrawalDetail,
  withdrawalsIn,
} from "../world/money/withdrawals";

export default [
  answer(catalogue.checkBeforeWithdraw, ({ world, engineer }) => ({
    nonPswd: !engineer.info.hasWithdrawPwd,
    pwdVerified: hasPassedPassword(world, engineer) ? 1 : 0,
  })),
  answer(catalogue.checkWithdrawPwd, ({ world, engineer, body }) => checkPassword(world, engineer, body.pwd)),
  answer(catalogue.withdrawHistory, ({ engineer, body }) => ({
    withdrawList: withdrawalsIn(engineer, Number(body.status)),
  })),
  answer(catalogue.withdrawDetails, ({ engineer, body }) =>
    withdrawalDetail(engineer, Number(body.withdrawId)),
  ),
];
