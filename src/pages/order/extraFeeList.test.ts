import { expect, it } from "vitest";
import type { ExtraFeeRecord } from "@/apis/catalogue/feeRecords";
import { feeTabs, pageToApplyAgain, taxRateText } from "./extraFeeList";

it("shows fee counts only for reviewed records, and always a tab for all records", () => {
  const statusConfig = { 审核中: 1, 被驳回: 3, 通过: "2" };
  const tabs = feeTabs({ statusConfig, passedRemind: "4" });
  expect(tabs.map(({ name, key, count }) => [name, key, count])).toEqual([
    ["全部", "", 0],
    ["审核中", 1, 0],
    ["被驳回", 3, 0],
    ["通过", "2", 4],
  ]);
  expect(feeTabs({ statusConfig: [] })).toHaveLength(1);
});

it.each<[Partial<ExtraFeeRecord>, string]>([
  [{ customerFeeTaxRate: "6%" }, "抽佣减免至6%"],
  [{ customerFeeTaxRate: 0.07 }, "抽佣减免至7%"],
  [{ customerFeeTaxRate: "0", customer_fee_tax_rate: "0.055" }, "抽佣减免至5.5%"],
  [{ customerFeeTaxRate: 0 }, ""],
  [{}, ""],
])("shows the reduced commission rate of the fee %j as '%s'", (record, text) => {
  expect(taxRateText(record)).toBe(text);
});

it.each([
  ["远程费", "remoteFeeApply"],
  ["海尔远程费", "remoteFeeApply"],
  ["空跑费", "extraFeeApplyIndex"],
  ["其他 偏远地区", "extraFeeApplyIndex"],
  [undefined, "extraFeeApplyIndex"],
])("opens the form for a refused fee with the reason %s: %s", (reason, page) =>
  expect(pageToApplyAgain({ reason })).toBe(page),
);
