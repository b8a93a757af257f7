import { expect, it } from "vitest";
import { missingAccount, successTexts } from "./bindSuccess";

it.each([
  [{ type: "alipay" }, "支付宝绑定成功"],
  [{ type: "card", otherDesc: "加微信领奖" }, "银行卡绑定成功"],
  [{ type: "other", otherDesc: "导出成功" }, "导出成功"],
  [{ type: "other", otherDesc: "加微信领奖" }, undefined],
  [{ type: "other", otherDesc: "constructor" }, undefined],
  [{}, undefined],
])("reports only what the app itself can have done: %o", (query, message) => {
  expect(successTexts(query).message).toBe(message);
});

it.each([
  [{ alipay: true, bankCard: false }, "银行卡账号还未绑定"],
  [{ alipay: false, bankCard: true }, "支付宝账号还未绑定"],
  [{ alipay: true, bankCard: true }, ""],
  [{}, ""],
])("names the payout account that is still missing: %o", (bound, text) => {
  expect(missingAccount(bound)).toBe(text);
});
