import { expect, test } from "vitest";
import type { RepairInfo } from "@/apis/catalogue";
import { firstProblem } from "@/pages/common/forms/formCheck";
import {
  emptyFeedback,
  feedbackBody,
  isNewFeedback,
  isSameFeedback,
  questionsOf,
  reasonsOf,
  textHint,
} from "./feedback";
import { itemBelow, levelsOf, withItems, type HttItem } from "./httRepair";
import { faultTree, withParts, type YunmiAnswers } from "./yunmiRepair";

const lock: RepairInfo = { category: "1" };
const httRepair: RepairInfo = { isHttOrder: 1, httErrAssemblyId: "A" };
const httCheck: RepairInfo = {
  isHttOrder: 1,
  httErrAssemblyId: "",
  httCheckRepairResultList: { 2: "缺少配件" },
};
const yunmi: RepairInfo = { isYunmiOrder: "1", isHttOrder: 0 };

const item: HttItem = { fullId: '{"one":{"name":"不能升降","id":"1"}}', fullName: "不能升降" };
const fault = { names: ["净水器", "漏水"], measures: [] };
const whole = { buyDate: "2026-05-20", productSn: "SN1" };

type Entered = Omit<Partial<ReturnType<typeof emptyFeedback>>, "htt" | "yunmi"> & {
  htt?: object;
  yunmi?: Partial<YunmiAnswers>;
};

function feedbackOf({ htt, yunmi, ...general }: Entered) {
  const empty = emptyFeedback();
  return { ...empty, ...general, htt: { ...empty.htt, ...htt }, yunmi: { ...empty.yunmi, ...yunmi } };
}

test.each<[string, RepairInfo, Entered, string | undefined]>([
  ["a lock needs a video of the fault first", lock, {}, "请上传现场故障视频"],
  ["other products need no video", { category: 3 }, {}, "请输入详细的问题描述"],
  ["other products need only a description", { category: 3 }, { text: "已修复" }, undefined],
  ["好太太 asks for the repaired items before the description", httRepair, {}, "请选择维修项目"],
  ["好太太 then asks for the service programme", httRepair, { htt: { items: [item] } }, "请选择服务项目"],
  [
    "a repair for 好太太 needs no result",
    httRepair,
    { text: "a", htt: { items: [item], program: "{}" } },
    undefined,
  ],
  [
    "a check for 好太太 needs its result",
    httCheck,
    { htt: { items: [item], program: "{}" } },
    "请选择检修结果",
  ],
  ["云米 asks its questions after the description", yunmi, {}, "请输入详细的问题描述"],
  ["云米 asks for the purchase date first", yunmi, { text: "a" }, "请选择购买时间"],
  [
    "a repair for 云米 needs the fault",
    yunmi,
    { text: "a", yunmi: { ...whole, finishResult: "维修完成" } },
    "请选择故障类型",
  ],
  [
    "an appraisal for 云米 also needs details of the fault",
    yunmi,
    { text: "a", yunmi: { ...whole, finishResult: "故障鉴定完成", fault } },
    "请填写故障记录",
  ],
  [
    "parts from 云米 need a complete address",
    yunmi,
    {
      text: "a",
      yunmi: {
        ...whole,
        finishResult: "申请配件",
        parts: [{ id: "P", name: "泵", count: 1 }],
        receiver: { name: "李明", mobile: "", city: "", address: "" },
      },
    },
    "收件人手机号未填写",
  ],
  [
    "parts from 云米 need a count",
    yunmi,
    { text: "a", yunmi: { ...whole, finishResult: "申请配件", parts: [{ id: "P", name: "泵", count: 0 }] } },
    "请填写配件数量",
  ],
  [
    "other results for 云米 need nothing more",
    yunmi,
    { text: "a", yunmi: { ...whole, finishResult: "客户取消" } },
    undefined,
  ],
])("%s", (_, info, entered, problem) => {
  expect(firstProblem(questionsOf(info, feedbackOf(entered)))?.message).toBe(problem);
});

test("uses the first reasons until others are chosen, also when a stored one is no longer offered", () => {
  const info = {
    isInstallReasons: {
      7: { name: "安装" },
      2: { name: "产品", subReasons: [{ name: "电机" }, { name: "程序" }] },
    },
  };
  expect(reasonsOf(info, { reason: "", subReason: "" })).toMatchObject({ reason: "产品", subReason: "电机" });
  expect(reasonsOf(info, { reason: "产品", subReason: "程序" })).toMatchObject({ subReason: "程序" });
  expect(reasonsOf(info, { reason: "安装", subReason: "程序" })).toMatchObject({
    reason: "安装",
    subReason: "",
  });
  expect(reasonsOf({}, { reason: "安装", subReason: "" })).toMatchObject({ reason: "", subReason: "" });
});

test("sends the fields of the order's brand and leaves those of other brands empty", () => {
  const entered = feedbackOf({
    text: "换了泵",
    video: "https://files.com/video/a.mp4?cover",
    htt: { items: [item], program: '{"name":"保内","id":"F"}', checkResult: "2" },
    yunmi: { ...whole, finishResult: "维修完成", fault, measure: "换泵", faultDetail: "旧的答案" },
  });
  const general = {
    orderNo: "1",
    textFeedback: "换了泵",
    repairVideo: "video/a.mp4",
    reason: "",
    subReason: "",
  };
  const noHtt = { httRepairExtraInfo: "", httRepairProgram: "", httCheckRepairResult: "" };
  expect(feedbackBody("1", { subOrderType: 4 }, entered)).toEqual({
    ...general,
    ...noHtt,
    subOrderType: 4,
    yunmiRepairExtraInfo: "",
  });
  expect(feedbackBody("1", httCheck, entered)).toMatchObject({
    httRepairExtraInfo: '[{"one":{"name":"不能升降","id":"1"}}]',
    httRepairProgram: '{"name":"保内","id":"F"}',
    httCheckRepairResult: "2",
    yunmiRepairExtraInfo: "",
  });
  const { yunmiRepairExtraInfo = "", ...others } = feedbackBody("1", yunmi, entered);
  expect(others).toMatchObject(noHtt);
  expect(JSON.parse(yunmiRepairExtraInfo)).toEqual({
    ...whole,
    finishResult: "维修完成",
    faultInfo: ["净水器", "漏水"],
    faultFwcs: "换泵",
  });
  expect(textHint(httCheck, entered)).toBe("请描述具体缺少什么配件");
});

const sent = { orderNo: "1", textFeedback: "换了泵", repairVideo: "video/a.mp4", reason: "产品" };

test.each<[object | null, boolean]>([
  [null, false],
  [{}, false],
  [{ textFeedback: "换了泵" }, true],
  [{ textFeedback: "换了泵", repairVideo: "https://files.com/video/a.mp4", reason: "产品" }, true],
  [{ textFeedback: "换了泵", reason: "安装" }, false],
])("decides after a lost answer whether the record %j is what was sent: %s", (known, isSame) => {
  expect(isSameFeedback(sent, known)).toBe(isSame);
});

test("takes a stored report for an order of parts only if it was not there before", () => {
  const other = { ...sent, textFeedback: "换了阀" };
  expect(isNewFeedback(sent, other, sent)).toBe(true);
  expect(isNewFeedback(sent, other, other)).toBe(false);
  expect(isNewFeedback(sent, sent, sent)).toBeUndefined();
});

test("stores the whole path of an item, and keeps the place of one that is chosen again", () => {
  const [module, group] = levelsOf(httRepair);
  if (!module || !group) throw new Error("no levels");
  const top = itemBelow(undefined, module, { errormoduleid: "M", name: "升降" });
  const below = itemBelow(top, group, { errorgroupid: 5, name: "电机" });
  expect(below).toEqual({
    fullId: '{"errorModuleId":{"name":"升降","id":"M"},"errorGroupId":{"name":"电机","id":5}}',
    fullName: "升降-电机",
  });
  expect(withItems([top, below], [{ ...top }])).toEqual([top, below]);
});

test("gives each fault its path, its measures and a name", () => {
  const types = [
    { name: "A", data: [{ name: "B", fwcs: [{ name: "换" }, { name: "" }] }, { name: "" }] },
    { name: "C", data: {} },
  ];
  const [a, c] = faultTree(types);
  expect(a?.children).toMatchObject([
    { name: "B", record: { names: ["A", "B"], measures: ["换"] }, children: [] },
    { name: "未命名", record: { names: ["A", "未命名"], measures: [] } },
  ]);
  expect(c).toMatchObject({ record: { names: ["C"] }, children: [] });
});

test("resets the count of a part that is chosen again, and keeps its place", () => {
  const pump = { id: 1, name: "泵", count: 3 };
  const valve = { id: 2, name: "阀", count: 2 };
  expect(withParts([pump, valve], [{ ...pump, id: "1", count: 1 }])).toMatchObject([
    { count: 1 },
    { count: 2 },
  ]);
  expect(withParts([pump, valve], [])).toEqual([pump, valve]);
});
