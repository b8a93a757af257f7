import { expect, test } from "vitest";
import { appealFine, fineOrder, fineRecord, finesIn, reviewAppeal, takeOpenFines } from "./fines";
import { payoutAccounts } from "./payoutAccounts";
import { walletOf } from "./wallet";
import { checkPassword } from "./withdrawPassword";
import { billPayment, billsOf, confirmBill, withdrawBill } from "./bills";
import { withdraw } from "./withdrawals";
import type { Engineer } from "../engineers";
import { assign } from "../ownOrders/assignment";
import { addOwnOrder } from "../ownOrders/seed";
import { createWorld } from "../world";

test("lets an engineer appeal against a fine, blocks withdrawals until the answer, and refunds a fine already deducted", () => {
  const world = createWorld();
  const [engineer] = world.engineers;
  const [bill] = billsOf(world, engineer);
  const [order] = bill.orders;
  fineOrder(world, order, { amount: 20 });
  const current = () => {
    const { status, appealStatus } = fineRecord(engineer, order);
    const { toDeductAmount, enableBalance } = walletOf(world, engineer);
    return [status, appealStatus, toDeductAmount, enableBalance];
  };
  const appeal = (appealComment: string) =>
    appealFine(world, engineer, {
      deductId: fineRecord(engineer, order).deductId,
      appealComment,
      appealPic: "",
      appealFiles: "a.mp3",
    });
  const before = walletOf(world, engineer).enableBalance;
  expect(current()).toEqual([0, "", "20.00", before]);

  confirmBill(world, engineer, bill);
  checkPassword(world, engineer, "123456");
  appeal("到过现场");
  expect(() => appeal("到过现场")).toThrow("申诉中，不可重复申诉");
  expect(() => withdrawBill(world, engineer, bill, "alipay")).toThrow("处理完成后即可提现");
  reviewAppeal(world, engineer, order, "凭证不足");
  expect(current()).toEqual([0, "申诉失败", "20.00", before]);

  withdrawBill(world, engineer, bill, "alipay");
  expect(current()).toEqual([1, "申诉失败", "0.00", "0.00"]);
  appeal("补充通话录音");
  reviewAppeal(world, engineer, order);
  expect(current()).toEqual([1, "申诉成功", "0.00", "20.00"]);
  expect(() => appeal("再说一次")).toThrow("该罚款已过申诉期限");
});

test("does not deduct a fine from the order's bill if a withdrawal from the balance has already paid it", () => {
  const world = createWorld();
  const [engineer] = world.engineers;
  const [bill] = billsOf(world, engineer);
  fineOrder(world, bill.orders[0], { amount: 20 });
  const penalty = () => billPayment(world, engineer, bill).penalty;
  expect(penalty()).toBe("20.00");

  const [account] = payoutAccounts(engineer);
  const { id } = withdraw(world, engineer, { amount: "50.00", fines: "20.00", account });
  takeOpenFines(world, engineer, id);
  expect(penalty()).toBe("0.00");
});

test("keeps a fine with the engineer who got it when the order is assigned to a colleague", () => {
  const world = createWorld();
  const [member, , , colleague, provider] = world.engineers;
  const order = addOwnOrder(world, provider, { stage: "accepted" });
  assign(world, provider, order.orderNo, member.mobile);
  fineOrder(world, order, { amount: 20 });
  assign(world, provider, order.orderNo, colleague.mobile);
  fineOrder(world, order, { amount: 5 });
  const newest = (engineer: Engineer) => finesIn(world, engineer, { orderNo: order.orderNo });
  expect([member, colleague, provider].map((one) => newest(one).map(({ amount }) => amount))).toEqual([
    ["20.00"],
    ["5.00"],
    [],
  ]);
});
