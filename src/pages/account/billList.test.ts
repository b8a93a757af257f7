/*
 * Checks the texts on a withdrawal's card for its states and payout channels, and where a long
 * failure reason is cut.
 */
import { expect, test } from "vitest";
import { shortReason, withdrawalTexts } from "./billList";

// The remark joins a state's remark and the channel. State 3 leaves out the channel, so only the
// failure text remains. Withheld tax is told apart by `type`, and only in state 2.
test.each([
  { state: 0, merchant: "支付宝", says: ["待审核", "请等待审核 提现至支付宝", "2024.03.05 发起提现"] },
  { state: "1", merchant: "银行卡", says: ["待打款", "线下提现", "2024.03.05 发起提现"] },
  { state: 2, merchant: "押金", says: ["已打款", "提现至押金", "2024.03.05 已打款"] },
  {
    state: 2,
    merchant: "代扣税点",
    type: "order_tax_deduct",
    says: ["代扣税点", "代扣税点", "2024.03.05 已扣税点"],
  },
  { state: 3, merchant: "支付宝", says: ["提现失败", "账户异常,请重新提现", "2024.03.05 发起提现"] },
])("describes a withdrawal in state $state to $merchant", ({ state, merchant, type = "order", says }) => {
  const texts = withdrawalTexts({ type, merchant, create_time: "2024-03-05 09:30:00" }, state, says[0]);
  expect([texts.state, texts.remark, texts.date]).toEqual(says);
});

// The limit is 15 characters: the first text has exactly 15 and stays whole, the second has 16 and
// loses its last one to the dots.
test("shortens the reason of a failed payout only if it is too long", () => {
  expect(shortReason("一二三四五六七八九十一二三四五")).toBe("一二三四五六七八九十一二三四五");
  expect(shortReason("一二三四五六七八九十一二三四五六")).toBe("一二三四五六七八九十一二三四五...");
});
