/*
 * Checks that a withdrawal is proved only by a record that is new, of the right type and of the
 * same amount.
 */
import { expect, test } from "vitest";
import { isWithdrawn } from "./moveToWallet";

const movement = (amount: string, type: number) => ({ activityName: "", createTime: "05-20", amount, type });
const fifty = movement("-50.00", 2);
const income = movement("50.00", 1);

// Two equal records against one known leave one new, which is proof; one against one leaves none.
// The sign of the amount is ignored, so only the type rules out the income of 50.
test.each([
  ["a second equal one", [fifty, fifty], [fifty], true],
  ["only an earlier one", [fifty], [fifty], false],
  ["another amount", [movement("-10.00", 2), fifty], [fifty], false],
  ["an earlier one and a new income of 50", [income, fifty], [fifty], false],
])("recognises a withdrawal of 50 only by a new record: %s", (_, records, known, isProof) => {
  expect(isWithdrawn(50, records, known)).toBe(isProof);
});
