import { expect, test } from "vitest";
import type { ExtraFeeConfig } from "@/apis/catalogue";
import { firstProblem } from "@/pages/common/forms/formCheck";
import * as rules from "./surchargeApplication";

const config: ExtraFeeConfig = {
  config: [
    { type: "emptyRun", desc: "空跑费", money: "45.8" },
    { type: "bigChange", desc: "开孔", money: 50 },
    { type: "highPlace", desc: "高空作业" },
    { type: "wrongSize", desc: "尺寸不符", money: 5 },
    { type: "carry", desc: "搬运", money: 0 },
    { type: "other", desc: "其他", money: 9 },
  ],
  subReasonConfig: { highPlace: { 三米: "80.5" } },
  extraConfig: { emptyRun: [{ key: "door", title: "门牌" }], default: [{ key: "site", title: "现场" }] },
  multiLockBigChangePrice: "30",
};

test.each([
  ["emptyRun", {}, 45, false],
  ["bigChange", { pieces: 1 }, 50, false],
  ["bigChange", { pieces: 2 }, 60, false],
  ["highPlace", {}, "", false],
  ["highPlace", { subReason: "三米", pieces: 3 }, 240, false],
  ["wrongSize", { sizes: 3 }, 60, false],
  ["carry", {}, "", true],
  ["other", {}, "", true],
])(
  "an extra fee for %s with %o costs %s; amount typed by the engineer: %s",
  (reason, entries, amount, isTyped) => {
    const fee = { ...rules.emptyFee(), reason, ...entries };
    expect(rules.amountOf(config, fee)).toBe(amount);
    expect(rules.isAmountTyped(config, fee)).toBe(isTyped);
  },
);

test.each([
  ["bigChange", true],
  ["carry", false],
  ["emptyRun", false],
])("asks for the number of pieces of %s: %s", (reason, isCounted) => {
  const byPiece = { ...config, batchHintExtraFeeList: ["搬运"] };
  expect(rules.takesPieces(byPiece, { ...rules.emptyFee(), reason })).toBe(isCounted);
});

test("keeps remark and sizes when the reason changes, and resets the rest", () => {
  const before = { ...rules.emptyFee(), reason: "bigChange", pieces: 4, sizes: 3, remark: "旧门" };
  const sized = rules.withReason(config, before, "wrongSize");
  expect(sized).toMatchObject({ amount: 60, pieces: 1, remark: "旧门", proofs: [{ key: "site", pics: [] }] });
  const emptyRun = rules.withReason(config, sized, "emptyRun");
  expect(emptyRun).toMatchObject({ visit: { needSecondVisit: 0 }, proofs: [{ key: "door" }] });
  expect(rules.withReason({ ...config, extraConfig: [] }, sized, "other").proofs).toEqual([]);
});

test("reports the first missing answer", () => {
  const fee = rules.emptyFee();
  const reported: (string | undefined)[] = [];
  const check = () => reported.push(firstProblem(rules.feeQuestions(config, fee))?.message);
  const fill = (entries: Partial<rules.FeeEntries>) => void Object.assign(fee, entries);

  check();
  fill({ reason: "other", otherReason: "  " });
  check();
  fill({ otherReason: "停车费", amount: "0" });
  check();
  fill({ reason: "highPlace", amount: 0 });
  check();
  fill({ subReason: "三米" });
  check();
  fill({ reason: "emptyRun", amount: 45, visit: { ...rules.noWish(), needSecondVisit: 1 } });
  check();
  fill({ signed: { key: "file/1.png", url: "https://files.com/file/1.png" } });
  check();
  Object.assign(fee.visit, { engineerName: "陈师傅", date: "2999-01-05", periodText: "08:00-10:00" });
  check();
  fee.visit.time = "0";
  check();
  expect(reported).toEqual([
    "请选择附加费原因",
    "请填写附加费原因",
    undefined,
    "请选择具体原因",
    "请输入加费金额",
    "空跑必须上传客户签名",
    "请选择师傅",
    "请选择预约时间段",
    undefined,
  ]);
});

test("fills the form from a pending fee exactly as it was entered", () => {
  const fee: rules.FeeEntries = {
    ...rules.withReason(config, { ...rules.emptyFee(), remark: "没有人" }, "emptyRun"),
    signed: { key: "file/1.png", url: "https://files.com/file/1.png" },
    visit: {
      needSecondVisit: 1,
      engineerName: "陈师傅",
      engineerMobile: "138",
      date: "2027-01-05",
      time: "2",
      periodText: "",
    },
  };
  const pending = rules.pendingFeeOf(config, fee, { uid: 1, orderNo: "A" });
  expect(rules.entriesOf(config, JSON.parse(JSON.stringify(pending)))).toEqual(fee);
  expect(rules.entriesOf({ config: [] }, pending)).toMatchObject({
    reason: "",
    amount: 45,
    remark: "没有人",
  });
});

test.each<[string, string, number, Partial<rules.FeeEntries>]>([
  ["several pieces", "开孔", 90, { reason: "bigChange", pieces: 3, amount: 90 }],
  ["several sizes", "尺寸不符", 60, { reason: "wrongSize", sizes: 3, pieces: 1 }],
  ["a sub-reason", "高空作业 三米", 80, { reason: "highPlace", subReason: "三米" }],
  [
    "a reason of the engineer's own",
    "其他 停车费",
    15,
    { reason: "other", otherReason: "停车费", amount: 15 },
  ],
  ["a reason no longer offered", "过桥费", 15, { reason: "", amount: 15 }],
])("fills the form from a refused fee with %s", (_, reason, amount, entries) => {
  const record = { id: 1, order_no: "A", status: 3, remark: "六楼", pic: ["1.jpg"], reason, amount };
  expect(rules.entriesOfRecord(config, record)).toMatchObject({
    ...entries,
    remark: "六楼",
    proofs: [{ key: "site", pics: ["1.jpg"] }],
  });
});

test.each<[string, Partial<rules.FeeEntries>, object]>([
  ["a price that has risen", { reason: "bigChange", pieces: 2 }, { amount: 90, initSurcharge: 70 }],
  ["a typed amount", { reason: "carry", amount: "35" }, { amount: "35", initSurcharge: "" }],
  ["a reason no longer offered", { reason: "parking", amount: 20 }, { amount: 20, initSurcharge: "" }],
])("shows a pending fee at today's price: %s", (_, entries, shown) => {
  const risen = {
    config: [
      { type: "bigChange", desc: "开孔", money: 70 },
      { type: "carry", desc: "搬运" },
    ],
  };
  const now = { ...risen, multiLockBigChangePrice: 45 };
  const fee = { ...rules.emptyFee(), amount: 60, ...entries };
  const pending = rules.pendingFeeOf(config, fee, { uid: 1, orderNo: "A" });
  expect(rules.withCurrentPrice(now, pending)).toEqual({ ...pending, ...shown });
});

test.each([
  [6, "customer", "（抽佣减免至6%）"],
  ["6%", "customer", "（抽佣减免至6%）"],
  [0, "customer", "（抽佣减免至0%）"],
  ["", "customer", ""],
  [6, "platform", ""],
])("shows a commission rate of %o for the %s as %o", (customerFeeTaxRate, target, text) =>
  expect(rules.commissionText({ customerFeeTaxRate }, target)).toBe(text),
);
