// Steps before the work: inspecting the goods, and explaining the risks to the customer.
import type { InspectionBody, InspectionConfig, RiskQuestion } from "@/apis/catalogue";
import type { Sent } from "../../answer";
import { refuse } from "../../refusal";
import type { Engineer } from "../engineers";
import type { Order } from "../orders";
import { EXAMPLE_PICTURE } from "../pictures";
import { slice } from "../slice";
import type { World } from "../world";
import { appoint, comeAgain, orderFor, refuseUnlessPossible } from "./moves";

interface Step<Terms, Body> {
  isDue: boolean;
  terms: Terms;
  /** What the engineer has submitted for this step; undefined until then. */
  sent?: Body;
}

export const inspectionOf = slice<Order, Step<InspectionConfig, Sent<InspectionBody>>>(() => ({
  isDue: false,
  terms: {
    needRiskConfirm: 1,
    questions: [{ question: "外包装是否完好", options: [{ label: "完好" }, { label: "有破损" }] }],
    snConfigInfo: {
      product: [
        { name: "code", title: "产品码", type: "barcode", required: 1, hint: "机身背面" },
        {
          name: "nameplate",
          title: "铭牌照片",
          type: "pic",
          required: 0,
          examplePic: EXAMPLE_PICTURE,
        },
      ],
    },
  },
}));

const RISKS: RiskQuestion[] = [
  {
    question: "安装面是否有隐蔽水电管线",
    options: [
      {
        label: "是",
        subQuestions: [
          {
            question: "客户是否提供管线图",
            options: [{ label: "已提供" }, { label: "未提供，由客户指定打孔位置" }],
          },
        ],
      },
      { label: "否" },
    ],
  },
  { question: "现场是否有需要保护的家具", options: [{ label: "是" }, { label: "否" }] },
];

export const risksOf = slice<Order, Step<RiskQuestion[], { questions: string; customerSignature: string }>>(
  () => ({ isDue: false, terms: RISKS }),
);

export function inspect(world: World, engineer: Engineer, sent: Sent<InspectionBody>) {
  const order = orderFor(world, engineer, sent.orderNo, "complete");
  const inspection = inspectionOf(order);
  if (!inspection.isDue) refuse("该订单已提交验货");
  if (sent.pics.split(",").length !== 2) refuse("请上传拆包前后2张照片");
  if (sent.type === "abnormal" && !sent.reason) refuse("请填写异常原因");
  if (sent.type === "abnormal" && !sent.continue) {
    const visit = { day: sent.date ?? "", period: Number(sent.time) };
    refuseUnlessPossible(world, order, visit);
    comeAgain(world, engineer, sent.orderNo, `验货异常，${sent.reason}`);
    appoint(world, engineer, sent.orderNo, visit);
  } else {
    inspection.isDue = false;
    risksOf(order).isDue = Number(inspection.terms.needRiskConfirm) === 1;
  }
  inspection.sent = sent;
}

export function confirmRisks(
  world: World,
  engineer: Engineer,
  { orderNo, ...sent }: { orderNo: string; questions: string; customerSignature: string },
) {
  Object.assign(risksOf(orderFor(world, engineer, orderNo, "complete")), { sent, isDue: false });
}
