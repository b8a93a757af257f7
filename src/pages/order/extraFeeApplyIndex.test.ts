import { expect, test } from "vitest";
import {
  areAppliedFor,
  firstTarget,
  paidBefore,
  problemOf,
  repeatsIn,
  sentFee,
  settledBy,
  tabsOf,
  totalOf,
  unchangedFees,
} from "./extraFeeApplyIndex";
import type { PendingFee } from "./components/extraFeeApplyIndex/pendingFees";

const fee = (fields: Partial<PendingFee>): PendingFee => ({
  uid: 1,
  orderNo: "A",
  reason: "carry",
  remark: "六楼",
  amount: "12.5",
  reasonName: "搬运",
  subReasonName: "",
  subReason: "",
  screenshot: [],
  signature: "",
  extraSize: 2,
  initSurcharge: "",
  addFeeBatch: 1,
  appointParams: null,
  ...fields,
});

const config = { subReasonConfig: { high: { 三米: 80 } }, batchHintExtraFeeList: ["开孔"] };
const shared = { reason: "carry", remark: "六楼", amount: "12.5" };

test.each<[string, Partial<PendingFee>, object]>([
  ["a typed amount", {}, shared],
  [
    "a price by the piece",
    { reasonName: "开孔", amount: 90, initSurcharge: 30, addFeeBatch: 3 },
    { ...shared, amount: 30, addFeeBatch: 3 },
  ],
  ["pieces without a price", { reasonName: "开孔" }, { ...shared, addFeeBatch: 1 }],
  ["a sub-reason", { reason: "high", subReason: "三米" }, { ...shared, reason: "high", subReason: "三米" }],
  [
    "a typed reason",
    { reason: "other", subReason: "停车" },
    { ...shared, reason: "other", subReason: "停车" },
  ],
  ["sizes", { reason: "wrongSize" }, { ...shared, reason: "wrongSize", extraSize: 2 }],
  [
    "an empty run",
    { reason: "emptyRun", signature: "https://files.com/file/1.png" },
    { ...shared, reason: "emptyRun", signature: "file/1.png", appointParams: null },
  ],
  [
    "pictures",
    {
      screenshot: [
        { key: "site", title: "", pics: ["https://files.com/a/1.png", "https://files.com/a/2.png"] },
        { key: "more", title: "", pics: [] },
      ],
    },
    { ...shared, site: '["a/1.png","a/2.png"]', more: "[]" },
  ],
])("sends %s", (_, fields, sent) => expect(sentFee(config, fee(fields))).toEqual(sent));

test("marks fees with a repeated reason and names the first fee with it", () => {
  const fees = ["一", "二", "一", "三", "一"].map((subReasonName, uid) => fee({ uid, subReasonName }));
  const notice = "与第1条申费原因重复，请删除一条";
  expect(repeatsIn(fees)).toEqual({ 2: notice, 4: notice });
  expect(totalOf(fees)).toBe("62.50");
});

const record = (id: number, amount: string, more: object = {}) => {
  const shared = { id, order_no: "A", status: 1, charge_from: 1, amount, remark: "六楼" };
  return { ...shared, ...more };
};

test.each([
  ["a record that existed before", [record(1, "12.50")], ["1"], false],
  ["a new record", [record(2, "12.50"), record(1, "12.50")], ["1"], true],
  ["a new record with another amount", [record(2, "15.00")], ["1"], false],
  ["a new payment by the customer", [record(2, "12.50", { charge_from: 2 })], ["1"], false],
])("detects whether a fee was applied for, given %s", (_, records, before, isProof) => {
  expect(areAppliedFor([fee({})], records, before)).toBe(isProof);
  expect(areAppliedFor([fee({}), fee({})], records, before)).toBe(false);
});

test.each([
  ["paid on another phone", { charge_from: 2, status: 2 }, 1],
  ["paid by the platform", { charge_from: 1, status: 2 }, 0],
  ["refused", { charge_from: 2, status: 3 }, 0],
  ["with another amount and no known reason", { charge_from: 2, status: 2, amount: "15.00" }, 0],
  ["for another reason", { charge_from: 2, status: 2, reason: "开孔" }, 0],
  [
    "at another price and with another remark",
    { charge_from: 2, status: 2, reason: "搬运 六楼", amount: "15.00", remark: "" },
    1,
  ],
])("warns before charging a fee again only if the customer has paid it: %s", (_, fields, count) => {
  const fees = [fee({ uid: 1, subReasonName: "六楼" }), fee({ uid: 2, subReasonName: "七楼" })];
  expect(paidBefore(fees, [record(1, "12.50", fields)])).toHaveLength(count);
});

test("keeps a fee whose amount was changed after the customer got the payment code", () => {
  const charged = { sent: [1, 2, 3], amounts: ["60.00", 60, 60] };
  const now = [fee({ uid: 1, amount: 60 }), fee({ uid: 2, amount: 120 })];
  expect(settledBy(charged, now)).toEqual([1, 3]);
  expect(settledBy(charged, [])).toEqual([1, 2, 3]);
});

test("removes submitted fees from the list unless the engineer has changed them since", () => {
  const sent = [fee({ uid: 1 }), fee({ uid: 2 }), fee({ uid: 3 })];
  const now = [fee({ uid: 1 }), fee({ uid: 2, remark: "七楼" })];
  expect(unchangedFees(sent, now)).toEqual([1, 3]);
});

test("reports what has become invalid since a pending fee was entered", () => {
  const offered = { config: [{ type: "emptyRun", desc: "空跑", money: 50 }] };
  const visit = (date: string) => ({ engineerName: "陈师傅", engineerMobile: "138", date, time: "0" });
  const emptyRun = (date: string) =>
    fee({ reason: "emptyRun", signature: "https://files.com/1.png", appointParams: visit(date) });
  expect(problemOf(offered, fee({}))).toBe("请选择附加费原因");
  expect(problemOf(offered, emptyRun("2024-05-10"), { 0: "08:00-10:00" })).toBe("预约时间不能在当前时间之前");
  expect(problemOf(offered, emptyRun("2999-05-10"))).toBeUndefined();
});

test.each([
  [undefined, "customer", "customer"],
  [[], "customer", "platform"],
  [[{ key: "platform", name: "" }], "customer", "platform"],
  [[{ key: "customer", name: "" }], undefined, "customer"],
])("with the fee tabs %o and %s requested, opens %s", (tabs, asked, target) =>
  expect(firstTarget(tabsOf({ tabs }), asked)).toBe(target),
);
