/*
 * Checks how the answer to a booking turns into an outcome and the text of its notice, down to an
 * empty or missing answer.
 */
import { expect, test } from "vitest";
import { outcomeOf } from "./booking";

const engineer = { engineerName: "李四", engineerMobile: "13800000001" };

test.each([
  [{ appointResult: true, zaduzAssignResult: true, assignSelf: false }, true, undefined],
  [
    { appointResult: true, zaduzAssignResult: false },
    true,
    "请先告知李四(13800000001)注册ziv(新版)，否则将无法核销。",
  ],
  [{ appointResult: false, zaduzAssignResult: false, assignSelf: true }, false, "请先注册ziv(新版)账号。"],
  [{ appointResult: false, zaduzAssignResult: false, assignSelf: false }, false, undefined],
  [{}, true, undefined],
  [undefined, true, undefined],
])("reads the result of a booking from %j", (answer, isBooked, message) => {
  const outcome = outcomeOf(answer, engineer);
  // A missing notice reads as undefined here, after a success as well as a failure.
  expect([outcome.isBooked, outcome.notice?.text]).toEqual([isBooked, message]);
});
