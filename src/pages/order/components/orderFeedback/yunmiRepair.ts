// Questions of the brand 云米 about a repair. The result that the engineer chooses decides which are asked.
import type { FaultType } from "@/apis/catalogue";
import { listOf, type ServerList } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import type { Question } from "@/pages/common/forms/formCheck";
import type { TreeNode } from "@/pages/common/forms/tree";

export const APPLIES_FOR_PARTS = "申请配件";
const APPRAISED = "故障鉴定完成";
const WITH_FAULT = ["维修完成", "上门检测", APPRAISED];

export const APPRAISALS = ["性能故障", "外观瑕疵", "物流破损", "无"];
export const PACKAGE_DAMAGES = ["纸箱缺损", "泡沫缺损", "说明书缺损", "相关配件缺损"];

export interface Fault {
  /** Names in the tree of faults, from the top down to this fault. */
  names: string[];
  /** The ways to repair this fault. */
  measures: string[];
}

export interface WantedPart {
  id: NumberLike;
  name: string;
  count: number;
}

export const noYunmiAnswers = () => ({
  buyDate: "",
  productSn: "",
  finishResult: "",
  fault: undefined as Fault | undefined,
  measure: "",
  faultDetail: "",
  appraisals: [] as string[],
  appraisalDetail: "",
  packageDamages: [] as string[],
  packageDetail: "",
  parts: [] as WantedPart[],
  receiver: { name: "", mobile: "", city: "", address: "" },
});
export type YunmiAnswers = ReturnType<typeof noYunmiAnswers>;
type Receiver = YunmiAnswers["receiver"];

export const asksFault = ({ finishResult }: YunmiAnswers) => WITH_FAULT.includes(finishResult);
export const asksAppraisal = ({ finishResult }: YunmiAnswers) => finishResult === APPRAISED;
export const asksParts = ({ finishResult }: YunmiAnswers) => finishResult === APPLIES_FOR_PARTS;

/** Converts the fault types to a tree in which only the lowest types can be chosen. */
export const faultTree = (
  types: ServerList<FaultType>,
  above = { key: "", names: [] as string[] },
): TreeNode[] =>
  listOf(types).map(({ name: known, data, fwcs }, place) => {
    const name = known || "未命名";
    // Use positions as keys, because names repeat, even within the same parent.
    const key = `${above.key}/${place}`;
    const names = [...above.names, name];
    const measures = listOf(fwcs).flatMap((measure) => measure.name || []);
    return {
      key,
      name,
      children: faultTree(data, { key, names }),
      record: { names, measures } satisfies Fault,
    };
  });

/** Returns the faults that can be chosen in a tree. */
export const faultsIn = (nodes: TreeNode[]): Fault[] =>
  nodes.flatMap(({ children, record }) => (children?.length ? faultsIn(children) : (record as Fault)));

export const nameOfFault = ({ names }: Fault) => names.join(" / ");

/** Adds the chosen parts. A part that is chosen again keeps its place, and its count is reset. */
export const withParts = (parts: WantedPart[], chosen: WantedPart[]): WantedPart[] => [
  ...new Map([...parts, ...chosen].map((part) => [String(part.id), part])).values(),
];

export const RECEIVER_FIELDS: Receiver = {
  name: "收件人姓名",
  mobile: "收件人手机号",
  city: "收件城市",
  address: "收件详细地址",
};

export const yunmiQuestions = (answers: YunmiAnswers): Question[] => [
  { name: "buyDate", answer: answers.buyDate, missing: "请选择购买时间" },
  { name: "productSn", answer: answers.productSn, missing: "请输入产品sn" },
  { name: "finishResult", answer: answers.finishResult, missing: "请选择完成结果" },
  ...(asksFault(answers) ? [{ name: "fault", answer: answers.fault, missing: "请选择故障类型" }] : []),
  ...(asksAppraisal(answers)
    ? [
        { name: "faultDetail", answer: answers.faultDetail, missing: "请填写故障记录" },
        { name: "appraisals", answer: answers.appraisals, missing: "请选择鉴定结果" },
        { name: "appraisalDetail", answer: answers.appraisalDetail, missing: "请填写鉴定结果" },
        { name: "packageDamages", answer: answers.packageDamages, missing: "请选择包装鉴定结果" },
        { name: "packageDetail", answer: answers.packageDetail, missing: "请填写包装鉴定详情" },
      ]
    : []),
  ...(asksParts(answers)
    ? [
        {
          name: "parts",
          answer: answers.parts,
          missing: "请选择配件",
          wrong: answers.parts.some(({ count }) => !count) && "请填写配件数量",
        },
        ...Object.entries(RECEIVER_FIELDS).map(([field, label]) => ({
          name: `receiver.${field}`,
          answer: answers.receiver[field as keyof Receiver],
          missing: `${label}未填写`,
        })),
      ]
    : []),
];

/** Converts the answers for the brand, without those that the chosen result doesn't need. */
export function yunmiRecord(answers: YunmiAnswers) {
  const { buyDate, productSn, finishResult, fault, measure, parts, receiver } = answers;
  return {
    buyDate,
    productSn,
    finishResult,
    ...(asksFault(answers) && { faultInfo: fault?.names, faultFwcs: measure }),
    ...(asksAppraisal(answers) && {
      faultDetail: answers.faultDetail,
      apprasialResult: answers.appraisals,
      apprasialDetail: answers.appraisalDetail,
      packageInspectResult: answers.packageDamages,
      packageInspectDetail: answers.packageDetail,
    }),
    ...(asksParts(answers) && { parts, receiveInfo: receiver }),
  };
}
