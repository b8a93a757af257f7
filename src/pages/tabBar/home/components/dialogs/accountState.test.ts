import { expect, test } from "vitest";
import { dueBrandExam, lacksRequiredInfo } from "./accountState";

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
