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
])("the card %j is from %s", (cardNo, bankName) => {
  expect(bankCardAttribution(cardNo)).toEqual(bankName ? { bankName } : "error");
});

test("an empty list is no account; what a record lacks stays empty, and each kind sends its own number", () => {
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
