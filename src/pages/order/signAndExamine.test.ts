import { expect, test } from "vitest";
import type { InspectionConfig } from "@/apis/catalogue";
import { firstProblem } from "@/pages/common/forms/formCheck";
import { emptyInspection, inspectionBody, inspectionQuestions, type Inspection } from "./signAndExamine";

const config: InspectionConfig = {
  questions: [{ question: "外包装是否完好", options: [{ label: "完好" }] }],
  snConfigInfo: {
    lock: [
      { name: "sn", title: "锁体码", type: "barcode", required: "1" },
      { name: "photo", title: "铭牌", type: "pic", required: "0" },
    ],
    rest: [
      { name: "note", title: "备注", type: "text" },
      { name: "sum", title: "合计", type: "sum", required: 1 },
    ],
  },
};
const host = "https://files.example.com/";
const filled: Inspection = {
  ...emptyInspection(),
  unpacking: [`${host}a.jpg`, `${host}b.jpg`],
  items: { "item/sn": ["A1，A2"], "item/photo": [`${host}c.jpg`] },
  answers: { 外包装是否完好: "完好", "an older question": "yes" },
};
const visit = { orderNo: "1", engineerName: "李", engineerMobile: "138", date: "2024-05-20", time: "3" };

test.each<[string | undefined, Partial<Inspection>, InspectionConfig?]>([
  [undefined, {}],
  ["请上传拆包前后2张照片", { unpacking: ["a.jpg"], items: {} }],
  ["请填写锁体码", { items: { "item/sn": [""] }, answers: {} }],
  ["请选择外包装是否完好", { answers: {} }],
  ["请填写异常原因", { result: "abnormal" }],
  [undefined, { result: "abnormal", reason: "破损", next: "suspend" }],
  [
    "请上传通话记录截图",
    { result: "abnormal", reason: "破损", next: "suspend" },
    { requireAppointRecordPic: 1 },
  ],
  [undefined, { result: "abnormal", reason: "破损" }, { requireAppointRecordPic: 1 }],
])("reports the first missing answer of an inspection: %s", (message, entered, terms) => {
  const questions = inspectionQuestions({ ...config, ...terms }, { ...filled, ...entered });
  expect(firstProblem(questions)?.message).toBe(message);
});

test("sends each inspection result with only the fields that belong to it", () => {
  const common = { orderNo: "1", pics: "a.jpg,b.jpg", questions: '{"外包装是否完好":"完好"}' };
  const servicePics = JSON.stringify({ sn: ["A1，A2"], photo: ["c.jpg"], note: [""] });
  expect(inspectionBody("1", config, filled)).toEqual({ ...common, type: "normal", servicePics });

  const abnormal = { ...filled, result: "abnormal" as const, reason: "破损", callRecord: [`${host}d.jpg`] };
  const reported = { ...common, type: "abnormal", reason: "破损" };
  expect(inspectionBody("1", config, abnormal)).toEqual({ ...reported, servicePics, continue: 1 });

  const { orderNo: _, ...nextVisit } = visit;
  const terms = { ...config, requireAppointRecordPic: 1, needSignConsentSheet: 1 };
  expect(inspectionBody("1", terms, abnormal, visit)).toEqual({
    ...reported,
    ...nextVisit,
    appointRecordPic: "d.jpg",
    signUrl: "",
    oldDoorPics: "",
  });
  expect(inspectionBody("1", { snConfigInfo: [] }, filled)).toEqual({
    orderNo: "1",
    type: "normal",
    pics: "a.jpg,b.jpg",
  });
});
