import { expect, test, vi } from "vitest";
import type { WriteOffInfo } from "@/apis/catalogue";
import { takeSteps, type Completion } from "./checks";
import { newPart } from "../usedParts";
import { emptyForm, emptyWork, NO_CODE } from "./form";

vi.mock("@/apis", () => ({ $apis: {} }));

const photo = (name: string, title: string) => ({ name, title, type: "pic", required: 1 });

/** An order for which the completion form asks everything that it can ask. */
const info: WriteOffInfo = {
  installFields: { pic: { a: photo("a", "门锁"), b: photo("b", "完工照片") } },
  orderNeedDifficulty: 1,
  customerSignatureFlag: 1,
  finishSelfCheck: { clean: "已清理", taught: "已教会" },
  needEnvConfirm: 1,
  extraRenderConf: { "ruzuva-sns": { lock: { show: [], submit: [] } } },
  customerSignSheetFlag: 1,
  partsMallHint: 1,
};

const untouched = (): Completion => ({
  orderNo: "1",
  orderType: "1",
  info,
  form: {
    ...emptyForm(),
    works: { [NO_CODE]: emptyWork() },
    usedParts: { rows: [newPart("1")], reason: "" },
  },
  isLoaded: false,
  asksExtraFee: true,
  unsent: ["default-a"],
});

async function submit(completion: Completion) {
  const done: string[] = [];
  const act = (name: string) => async () => done.push(name) > 0;
  const problem = await takeSteps(() => completion, {
    checkVisit: act("checkVisit"),
    checkCollectedFees: act("checkCollectedFees"),
    handInUnfinished: act("handInUnfinished"),
    checkAppliedFees: act("checkAppliedFees"),
    handOver: act("handOver"),
  });
  return problem?.message ?? done.join(" ");
}

test("reports the missing answers one by one in a fixed order, until the form can be submitted", async () => {
  const completion = untouched();
  const { form } = completion;
  const { answers } = form.works[NO_CODE];

  const steps: [message: string, fix: () => unknown][] = [
    ["请等待页面加载完成后,重新点击", () => (completion.isLoaded = true)],
    ["请选择是否需要申请加费", () => (form.extraFee = "否")],
    ["必填项-订单难度-未填写", () => (form.difficulty = "普通难度")],
    ["请等待所有图片上传完成再点击", () => (completion.unsent = [])],
    ["必填项-门锁照片-未上传", () => (answers.a = ["a.jpg"])],
    ["必填项-完工照片-未上传", () => (answers.b = ["b.jpg"])],
    ["客户签名不能为空", () => (form.signed.key = "s.png")],
    ["核销前需进行核销自检并勾选全部选项", () => (form.selfChecked = ["clean"])],
    ["核销前需进行核销自检并勾选全部选项", () => (form.selfChecked = ["clean", "taught"])],
    ["请填写环境确认书", () => (form.envImage = "e.png")],
    ["请填写序列号和上传照片", () => (form.serials.lock = { replaceSn: "S1", photo: [] })],
    ["请填写序列号和上传照片", () => (form.serials.lock.photo = ["s.jpg"])],
    ["请完善签收单", () => (form.signSheet.signature = "s.png")],
    ["第1个的证明照片未上传", () => (form.usedParts.rows = [])],
    ["checkVisit checkCollectedFees handInUnfinished checkAppliedFees handOver", () => {}],
  ];
  for (const [message, fix] of steps) {
    expect(await submit(completion)).toBe(message);
    fix();
  }
});

const unfinished = { isUnfinished: true, reason: "缺少配件", explanation: "明天到货", feedback: ["f.jpg"] };
const signs = { customerSignatureFlag: 1 };

test.each<[string, Partial<Completion>, typeof unfinished | object, string]>([
  ["another visit needs no self-check", {}, unfinished, "handInUnfinished"],
  [
    "another visit does not wait for photos of finished work",
    { unsent: ["default-a"] },
    unfinished,
    "handInUnfinished",
  ],
  [
    "another visit waits for its own photos",
    { unsent: ["default-reInstallPics"] },
    unfinished,
    "请等待所有图片上传完成再点击",
  ],
  ["another visit needs the customer's signature", { info: signs }, unfinished, "客户签名不能为空"],
  [
    "another visit needs no signature from a customer who was away",
    { info: signs },
    { ...unfinished, reason: "客户临时不在家" },
    "handInUnfinished",
  ],
  ["finished work cannot be submitted without a form", {}, {}, "没有获取到核销表单"],
  [
    "a measuring order cannot be continued on another visit",
    { orderType: "2" },
    unfinished,
    "测量订单不能提交“需再次上门”",
  ],
])("%s", async (_, changes, work, outcome) => {
  const completion = { ...untouched(), isLoaded: true, asksExtraFee: false, unsent: [], ...changes };
  completion.info = changes.info ?? { finishSelfCheck: { clean: "已清理" } };
  Object.assign(completion.form.works[NO_CODE], work);
  expect(await submit(completion)).toContain(outcome);
});
