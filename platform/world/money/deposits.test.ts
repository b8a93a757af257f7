/*
 * Checks how deposits affect tax, wallet, account closing and membership cards. Each test starts
 * from a new world and moves its clock ahead where a rule depends on time.
 */
import { toCents } from "@/common/money";
import { expect, test } from "vitest";
import { closeAccount } from "../accountSecurity";
import { cardsLeft } from "../cards";
import { addOwnOrder } from "../ownOrders/seed";
import { createWorld } from "../world";
import { taxOn } from "./balanceWithdrawal";
import { book } from "./bookings";
import { addDeposit, answerRefund, askDepositBack, deferDeposit, depositInfo, depositsOf } from "./deposits";
import { balanceRecords } from "./income";
import { payoutAccounts } from "./payoutAccounts";
import { walletOf } from "./wallet";
import { moveOn, withdraw } from "./withdrawals";

const fresh = () => {
  const world = createWorld();
  // This engineer starts without a deposit, which `deferDeposit` requires and which lets the first
  // payment earn a card.
  return { world, engineer: world.engineers[1] };
};

test("pays out a refunded deposit without tax, once", () => {
  const { world, engineer } = fresh();
  addDeposit(world, engineer, 500);
  // 50 days, because a deposit can be asked back only after 45.
  world.clockAhead = 50 * 24 * 60 * 60_000;
  const [deposit] = depositsOf(engineer).paid;
  askDepositBack(world, engineer, deposit.tradeId, "不再接单");
  answerRefund(world, engineer, deposit, true);
  book(world, engineer, "活动奖励", 200);
  // The refund of 500 covers 300 entirely. Of 600 it leaves 100 to be taxed at 6%.
  expect([taxOn(engineer, 300), taxOn(engineer, 600)]).toEqual(["0.00", "6.00"]);

  const [account] = payoutAccounts(world.engineers[0]);
  withdraw(world, engineer, { amount: "450.00", fines: "0.00", untaxed: "450.00", account });
  // 450 of the 500 is used up, so 50 of the 250 is free and 200 is taxed.
  expect(taxOn(engineer, 250)).toBe("12.00");
});

test("counts the surplus of a completed deferral once", () => {
  const { world, engineer } = fresh();
  deferDeposit(world, engineer);
  // Deferred income counts only from orders settled between the opening of the deferral and now.
  world.clockAhead = 60_000;
  for (const price of [1500, 900]) addOwnOrder(world, engineer, { stage: "paid", category: 1, price });
  world.clockAhead = 120_000;
  // Called for its side effect: it completes the deferral once enough income was put aside.
  depositInfo(world, engineer);
  const income = balanceRecords(world, engineer).map(({ amount }) => toCents(amount));
  const earned = walletOf(world, engineer).totalBalance;
  // The records must equal the wallet's total plus the 2000 that became the deposit. Counting the
  // surplus twice on one side would break this.
  expect(income.reduce((sum, amount) => sum + amount, 0)).toBe(toCents(earned) + toCents(2000));
  expect(engineer.info.depositAmount).toBe(2000);
});

test("keeps an account open until its last withdrawal has arrived", () => {
  const { world, engineer } = fresh();
  const [account] = payoutAccounts(world.engineers[0]);
  book(world, engineer, "活动奖励", 50);
  // Calling `withdraw` directly skips the password, fee and minimum checks of `withdrawBalance`.
  const withdrawal = withdraw(world, engineer, { amount: "50.00", fines: "0.00", account });
  const close = () => closeAccount(world, engineer, "", true);
  expect(close).toThrow("提现还在处理中");
  // Three steps lead from 待审核 through 待打款 and 打款中 to 已打款.
  for (let step = 0; step < 3; step += 1) moveOn(world, withdrawal);
  close();
  expect(engineer.barred).toBeTruthy();
});

test("gives a membership card for the first deposit only", () => {
  const { world, engineer } = fresh();
  // The second payment finds one deposit already paid, so it earns no card.
  for (const amount of [100, 100]) addDeposit(world, engineer, amount);
  expect(cardsLeft(world, engineer, "会员卡").count).toBe(1);
});
