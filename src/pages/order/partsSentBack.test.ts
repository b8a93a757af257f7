import { expect, test } from "vitest";
import type { PartsReturnConfig, PartToReturn } from "@/apis/catalogue";
import { firstProblem } from "@/pages/common/forms/formCheck";
import {
  chooseWay,
  entryAgain,
  entryFor,
  numberParts,
  returnInfos,
  returnQuestions,
  type ReturnEntry,
} from "./partsSentBack";

const part: PartToReturn = { productId: 7, payType: -1, requirePartsPic: 1, requireSheetNoPic: 0 };
const ways: PartsReturnConfig = {
  partsReturnInfo: [],
  shipperList: {},
  logisticsTypeMap: { 1: "寄付", 2: "到付" },
};
const complete: ReturnEntry = {
  ...entryFor(part),
  logisticsType: "2",
  logisticsNo: "SF1",
  engineerName: "陈",
  partPic: ["https://files.example.com/part/a.png"],
};
const paid = { logisticsType: "1", fee: "12.5", payType: "bank", payAccount: "6222" } as const;

test.each<[string | undefined, Partial<ReturnEntry>, Partial<PartToReturn>?]>([
  [undefined, {}],
  ["请选择寄件方式", { logisticsType: "-1", logisticsNo: "" }],
  ["请输入快递单号", { logisticsNo: "", engineerName: "" }],
  ["请输入寄件人姓名", { engineerName: "", partPic: [] }],
  ["快递费用未填写", { logisticsType: "1", partPic: [] }],
  ["收款方式未填写", { ...paid, payType: "", payAccount: "" }],
  ["收款账号未填写", { ...paid, payAccount: "" }],
  ["请上传配件图片", { partPic: [] }, { requireSheetNoPic: 1 }],
  [undefined, { partPic: [] }, { requirePartsPic: 0 }],
  ["请上传截图", {}, { requireSheetNoPic: "1" }],
])("checks the form for returning old parts: %s", (message, answers, asked) => {
  const parts = [part, { ...part, ...asked }].map((one, number) => ({ part: one, number }));
  const entries = { 0: complete, 1: { ...complete, ...answers } };
  const problem = firstProblem(returnQuestions(parts, entries));
  expect(problem?.message).toBe(message);
  if (message) expect(problem?.name).toMatch(/^1\//);
});

test("fills a refused return with what was sent, but with the shipping that the manufacturer now wants", () => {
  expect(entryAgain(part, complete)).toEqual(complete);
  expect(entryAgain({ ...part, payType: 1 }, complete)).toEqual({ ...complete, logisticsType: "1" });
  expect(entryAgain(part)).toEqual(entryFor(part));
});

test("sends the courier's fee only for parcels that the engineer pays for", () => {
  const base = {
    logisticsNo: "SF1",
    logisticsCom: "",
    logisticsPic: "",
    engineerName: "陈",
    partsPic: "part/a.png",
    productId: 7,
  };
  const { logisticsType, ...refund } = paid;
  expect(
    returnInfos([
      { ...complete, ...refund },
      { ...complete, ...paid },
    ]),
  ).toEqual([
    { ...base, logisticsType: "2" },
    { ...base, logisticsType, ...refund },
  ]);
});

test("keeps the shipping that the manufacturer has chosen", () => {
  const fixed = { ...part, payType: 2 };
  const entry = entryFor(fixed);
  expect(chooseWay(entry, "1", fixed, ways)).toBe("当前厂家要求只支持快递到付方式");
  expect(entry.logisticsType).toBe("2");
});

test.each([
  ["as they come, at first", [7, 8], [], [0, 1]],
  ["as before, if the servers send another order", [8, 7], ["7", "8"], [1, 0]],
  ["as before, if the servers add a part", [9, 7, 8], ["7", "8"], [2, 0, 1]],
  ["as before, if one of them is no longer wanted", [8, 9], ["7", "8"], [1, 2]],
  ["apart, if they are of the same product", [7, 7, 7], ["7", "8", "7"], [0, 2, 3]],
])("numbers old parts %s", (_, products, known, numbers) => {
  const parts = products.map((productId) => ({ ...part, productId }));
  expect(numberParts(parts, known).map(({ number }) => number)).toEqual(numbers);
});
