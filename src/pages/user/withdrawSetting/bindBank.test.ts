import { expect, test } from "vitest";
import { bankCardAttribution } from "./bankCardAttribution";
import { bankAccountBody, bankAccountOf } from "./bindBank";

test.each([
  ["6222021202000001", "中国工商银行"],
  ["6222 6000", "交通银行"],
  ["9558801202", "中国工商银行"],
  ["9559980011", "中国农业银行"],
  ["62", undefined],
  ["", undefined],
])("recognises the bank of card %j: %s", (cardNo, bankName) => {
  expect(bankCardAttribution(cardNo)).toEqual(bankName ? { bankName } : "error");
});

test("reads an empty list as no account, fills missing fields with empty texts, and sends the number that each kind of account needs", () => {
  expect(bankAccountOf([])).toMatchObject({ isBound: false, account: { name: "" } });
  const { account, isBound } = bankAccountOf({
    accountInfo: { name: "陈建国", openNo: "J1", idCardNo: "33" },
  });
  expect(isBound).toBe(true);
  const sent = { accountNo: "", accountName: "陈建国", belong: "" };
  expect(bankAccountBody("personal", account)).toEqual({ ...sent, accountType: "personal", idCardNo: "33" });
  expect(bankAccountBody("company", account)).toEqual({
    ...sent,
    accountType: "company",
    openAccountNo: "J1",
  });
});
