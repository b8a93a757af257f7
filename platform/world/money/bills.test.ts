/*
 * Follows bills from confirmation to payout, once withdrawn as a bill and once through the wallet.
 * Each test creates its own world and uses the first engineer's newest bill. The steps build on
 * each other, so their order matters.
 */
import { expect, test } from "vitest";
import {
  answerAppeal,
  appealBill,
  billsOf,
  canBeWithdrawn,
  confirmBill,
  billStatusOf,
  withdrawBill,
} from "./bills";
import { fineOf } from "./fines";
import { withdrawBalance, withdrawInfo } from "./balanceWithdrawal";
import { payoutSetup } from "./payoutSetup";
import { walletOf } from "./wallet";
import { checkPassword } from "./withdrawPassword";
import { fail, moveOn, withdrawalsOf } from "./withdrawals";
import { createWorld } from "../world";

test("takes a bill from an appeal to the payout, with a withdrawal that fails in between", () => {
  const world = createWorld();
  const [engineer] = world.engineers;
  const [bill] = billsOf(world, engineer);
  const [order] = bill.orders;
  const before = walletOf(world, engineer).enableBalance;
  // Set after `before` was read: the fine must show up in `toDeductAmount` without lowering the
  // balance.
  fineOf(engineer, order).amount = "20.00";

  const current = () => ({
    ...billStatusOf(engineer, bill),
    open: canBeWithdrawn(world, engineer, bill),
    left: walletOf(world, engineer).enableBalance,
    fines: walletOf(world, engineer).toDeductAmount,
  });
  const kept = { left: before, fines: "20.00" };
  // A balance of 0.00 means that this one bill accounts for all the money in the sample wallet.
  const gone = { open: false, left: "0.00", fines: "0.00" };

  expect(current()).toEqual({ status: 1, tab: "toConfirm", open: false, ...kept });
  appealBill(world, engineer, bill, [{ orderNo: order.orderNo, content: "应为 120 元" }]);
  expect(current()).toEqual({ status: 2, tab: "disagree", open: false, ...kept });
  // A disputed bill is on the tab "disagree", and `confirmBill` accepts only "toConfirm".
  expect(() => confirmBill(world, engineer, bill)).toThrow();
  answerAppeal(world, bill);
  expect(current()).toEqual({ status: 0, tab: "toConfirm", open: false, ...kept });
  confirmBill(world, engineer, bill);
  expect(current()).toEqual({ status: 3, tab: "toApply", open: true, ...kept });

  // The password is checked first, so even an open bill is refused with this message.
  expect(() => withdrawBill(world, engineer, bill, "alipay")).toThrow("未通过密码验证");
  checkPassword(world, engineer, "123456");
  withdrawBill(world, engineer, bill, "alipay");
  expect(current()).toEqual({ status: 4, tab: "toReview", ...gone });
  expect(() => withdrawBill(world, engineer, bill, "alipay")).toThrow("该账单当前无法提现");

  // A failed withdrawal puts both money and fine back, and the bill can be withdrawn again.
  fail(withdrawalsOf(engineer).list[0], "账户异常");
  expect(current()).toEqual({ status: 6, tab: "toApply", open: true, ...kept });

  withdrawBill(world, engineer, bill, "personalBank");
  // The failed withdrawal stays at index 0. The bill takes its state from the last one that
  // matches.
  const paid = withdrawalsOf(engineer).list[1];
  // The codes do not rise with progress: 8 (being paid) comes between 5 and 7.
  for (const state of [
    { status: 5, tab: "toPay" },
    { status: 8, tab: "toPay" },
    { status: 7, tab: "hasPaid" },
  ]) {
    moveOn(world, paid);
    expect(current()).toEqual({ ...state, ...gone });
  }
});

test("a bill whose money was withdrawn from the wallet is no longer open", () => {
  const world = createWorld();
  const [engineer] = world.engineers;
  const [bill] = billsOf(world, engineer);
  confirmBill(world, engineer, bill);
  // Needed for withdrawals from the wallet; `withdrawBill` does not ask for it.
  payoutSetup(engineer).hasAgreed = true;
  checkPassword(world, engineer, "123456");

  const { canWithdrawAmount: amount, toDeductAmount: fines } = withdrawInfo(world, engineer);
  // Taking the whole balance leaves nothing to cover the bill, so it is closed with this
  // withdrawal.
  withdrawBalance(world, engineer, "alipayAccount", { amount, fines });
  expect(billStatusOf(engineer, bill).tab).toBe("toReview");
  fail(withdrawalsOf(engineer).list[0], "账户异常");
  // The bill keeps its link to the failed withdrawal, but that state leads back to "toApply" and
  // the balance covers the bill again.
  expect(canBeWithdrawn(world, engineer, bill)).toBe(true);
});
