import { expect, test } from "vitest";
import { dueBrandExam, findDepositNotify20240520, lacksRequiredInfo } from "./accountState";

test.each([
  [{ needTakeTmallRuleExam: 1, jdExamShow: 1 }, "tmall"],
  [{ needTakeTmallRuleExam: 0, jdExamShow: 1 }, "jdjz"],
  [{}, undefined],
  [undefined, undefined],
])("for the user record %j, the exam that is due is %s", (record, exam) => {
  expect(dueBrandExam(record)).toBe(exam);
});

test.each([
  [{ hasAllRequiredInfo: 0 }, true],
  [{ hasAllRequiredInfo: 1 }, false],
  [{}, false],
  [undefined, false],
])("the user record %j opens the registration guide: %s", (record, opens) => {
  expect(lacksRequiredInfo(record)).toBe(opens);
});

test.each([
  ["2024-05-19", true],
  ["2024-05-20", false],
])("on %s the deposit notice is due: %s", (today, isDue) => {
  expect(findDepositNotify20240520(today) !== undefined).toBe(isDue);
});
