import { expect, test } from "vitest";
import { firstTarget, repeatsIn, sentFee, tabsOf, totalOf } from "./extraFeeApplyIndex";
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
    "a reason of his own",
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

test("names the first fee that a later one repeats", () => {
  const fees = ["一", "二", "一", "三", "一"].map((subReasonName, uid) => fee({ uid, subReasonName }));
  const notice = "与第1条申费原因重复，请删除一条";
  expect(repeatsIn(fees)).toEqual({ 2: notice, 4: notice });
  expect(totalOf(fees)).toBe("62.50");
});

test.each([
  [undefined, "customer", "customer"],
  [[], "customer", "platform"],
  [[{ key: "platform", name: "" }], "customer", "platform"],
  [[{ key: "customer", name: "" }], undefined, "customer"],
])("with the tabs %o, asked for %s, opens %s", (tabs, asked, target) =>
  expect(firstTarget(tabsOf({ tabs }), asked)).toBe(target),
);
