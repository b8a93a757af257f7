import { expect, test } from "vitest";
import { firstProblem } from "@/pages/common/forms/formCheck";
import {
  emptyFee,
  feeQuestions,
  totalOf,
  wholeAmount,
  withProject,
  withQuantity,
  type ProjectFee,
} from "./customerExtraFeeRecord";

const lock = { name: "拆旧锁", parentName: "拆除", price: "25", unit: "把" };
const locks = withProject({ ...emptyFee(), quantity: 3 }, lock);

test("calculates a fee from price and quantity until the engineer types an amount", () => {
  expect(locks.amount).toBe("75.00");
  const more = withQuantity(locks, 4);
  expect(more.amount).toBe("100.00");
  const own = withQuantity({ ...more, amount: "90.00", amountManuallyEdited: true }, 5);
  expect(own).toMatchObject({ quantity: 5, amount: "90.00" });
});

test.each([
  [lock, 3, "75.00"],
  [{ ...lock, parentName: "改装" }, 1, "25.00"],
  [{ name: "搬运", parentName: "其他" }, 1, "0.00"],
])("replacing a fee item by %o sets the quantity to %i and the amount to %s", (project, quantity, amount) =>
  expect(withProject(locks, project)).toMatchObject({ quantity, amount }),
);

test.each([
  ["12.345", "12.35"],
  ["1.005", "1.01"],
  ["90", "90.00"],
  ["", ""],
  ["abc", ""],
])("an amount typed as '%s' becomes '%s'", (typed, amount) => expect(wholeAmount(typed)).toBe(amount));

const form = (feeList: Partial<ProjectFee>[], feeAmount = "", feeDetail = "") => ({
  feeList: feeList.map((fee) => ({ ...locks, ...fee })),
  feeAmount,
  feeDetail,
});
const UNFINISHED = "请完善带星号的必填项";

test.each([
  [form([{}, { amount: "0.10" }]), true, undefined, "75.10"],
  [form([{}, { amount: "0.00" }]), true, UNFINISHED, "75.00"],
  [form([{ quantity: "" }]), true, UNFINISHED, "75.00"],
  [form([{ projectName: "" }]), true, UNFINISHED, "75.00"],
  [form([], "0", "运费"), false, "请输入收费价格", "0.00"],
  [form([], "30", "  "), false, "请输入收费详情说明", "30.00"],
  [form([], "30", "运费"), false, undefined, "30.00"],
])(
  "checks and adds up the fees %o (with a price list: %s): message %s, total %s",
  (fees, hasPriceList, message, total) => {
    expect(firstProblem(feeQuestions(fees, hasPriceList))?.message).toBe(message);
    expect(totalOf(fees, hasPriceList)).toBe(total);
  },
);
