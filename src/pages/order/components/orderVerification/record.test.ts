import { expect, test, vi } from "vitest";
import type { WriteOffInfo } from "@/apis/catalogue";
import { emptyForm, emptyWork, type Work } from "./form";
import { formRecord, problemsOf, temporarySave } from "./record";

vi.mock("@/apis", () => ({ $apis: {} }));

const installFields: WriteOffInfo["installFields"] = {
  text: { sn: { name: "sn", title: "序列号", type: "barcode", required: "1" } },
  video: { clip: { name: "clip", title: "开门视频", type: "video", required: 0 } },
  pic: {
    more: { name: "more", title: "其他", type: "pic" },
    door: { name: "door", title: "门体", type: "pic", required: 1 },
  },
};

const one: WriteOffInfo = { installFields, productInfo: [{ productCode: "A", 安装位置: "入户门" }] };
const several: WriteOffInfo = {
  installFields,
  multipleProductWriteOff: "1",
  productInfo: [{ productCode: "A" }, {}],
};

const at = (key: string) => `https://store.com/${key}?sign=1`;
const done: Partial<Work> = {
  answers: { door: [at("d1.jpg"), at("d2.jpg")], clip: [at("c.mp4")], sn: ["S1"] },
};
const notDone: Partial<Work> = {
  isUnfinished: true,
  reason: "缺件",
  explanation: "",
  feedback: [at("f.jpg")],
};
const visit = { reInstallReason: "缺件", reInstallReasonContent: "", reInstallPics: "f.jpg" };

const filled = (info: WriteOffInfo, works: Record<string, Partial<Work>>, orderType = "1") => ({
  orderNo: "1",
  orderType,
  info,
  form: {
    ...emptyForm(),
    works: Object.fromEntries(
      Object.entries(works).map(([code, work]) => [code, { ...emptyWork(), ...work }]),
    ),
  },
});

const values = { door: ["d1.jpg", "d2.jpg"], clip: ["c.mp4"], sn: ["S1"] };
const valuesOfA = { "A-door": values.door, "A-clip": values.clip, "A-sn": values.sn };

test.each<[string, ReturnType<typeof filled>, { servicePics?: object; reInstall?: object }]>([
  ["finished work", filled(one, { default: done }), { servicePics: values }],
  [
    "only the first of several texts, which alone is shown",
    filled(one, { default: { answers: { ...done.answers, sn: ["S1", "S2"] } } }),
    { servicePics: values },
  ],
  ["the reason for another visit", filled(one, { default: notDone }), { reInstall: { default: visit } }],
  [
    "two products, one of them unfinished",
    filled(several, { A: done, default: notDone }),
    {
      servicePics: valuesOfA,
      reInstall: { A: { serviceStatus: "1" }, default: { ...visit, serviceStatus: "0" } },
    },
  ],
  [
    "a measuring order, which never needs another visit",
    filled(several, { A: done, default: notDone }, "2"),
    { servicePics: valuesOfA },
  ],
])("submits and saves %s", (_, given, expected) => {
  const { orderNo, servicePics, reInstall } = formRecord(given);
  const parsed = {
    servicePics: servicePics && JSON.parse(servicePics),
    reInstall: reInstall && JSON.parse(reInstall),
  };
  expect(orderNo).toBe("1");
  expect(parsed).toEqual(expected);
  const { servicePics: saved = "" } = temporarySave(given) ?? {};
  expect(JSON.parse(saved)).toEqual(expected.servicePics ?? expected);
});

test.each<[string, WriteOffInfo, Partial<Work>, string[]]>([
  [
    "every missing answer, in the order of the screen",
    one,
    {},
    ["必填项-入户门-门体照片-未上传", "必填项-开门视频-未上传", "必填项-序列号-未填写"],
  ],
  [
    "a single photo where two are required",
    { ...one, isTmallOrder: 1 },
    { answers: { door: ["1"] } },
    ["门体-上传至少2张"],
  ],
  ["a text of blanks", one, { answers: { ...done.answers, sn: [" "] } }, ["必填项-序列号-未填写"]],
  [
    "a choice that is no longer offered",
    {
      installFields: {
        text: { wall: { name: "wall", title: "墙面", type: "radio", required: 1, subList: ["砖墙"] } },
      },
    },
    { answers: { wall: ["木墙"] } },
    ["必填项-墙面-未选择"],
  ],
  [
    "what another visit needs",
    one,
    { isUnfinished: true },
    ["必填项-再次上门原因-未填写", "必填项-具体说明-未填写", "必填项-反馈照片-未填写"],
  ],
  ["nothing if the servers have no form", { ...one, installFields: { ...installFields, pic: null } }, {}, []],
])("reports %s", (_, info, work, messages) => {
  const { form } = filled(info, { default: work });
  expect(problemsOf(info, form).map((problem) => problem.message)).toEqual(messages);
});
