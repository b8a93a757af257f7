import { expect, test } from "vitest";
import { isWithdrawn } from "./moveToWallet";

const movement = (amount: string, type: number) => ({ activityName: "", createTime: "05-20", amount, type });
const fifty = movement("-50.00", 2);
const income = movement("50.00", 1);

test.each([
  ["the same as in the minute before", [fifty, fifty], [fifty], true],
  ["only the one before", [fifty], [fifty], false],
  ["another amount", [movement("-10.00", 2), fifty], [fifty], false],
  ["an income meanwhile", [income, fifty], [fifty], false],
])("a withdrawal of 50 is proved by its own record: %s", (_, records, known, isProof) => {
  expect(isWithdrawn(50, records, known)).toBe(isProof);
});
