import type { GiveUpOrder, HandBackConfig } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import { getObject } from "@/common/utils";
import type { Question } from "@/pages/common/forms/formCheck";
import { isOver } from "./visitTime";

export const KINDS = {
  applyReassign: { name: "改派", reasons: "reassignReasons", type: "reassign" },
  applyClose: { name: "关单", reasons: "closeReasons", type: "close" },
} as const;
export type Kind = keyof typeof KINDS;

export const emptyRequest = () => ({
  reason: "",
  detail: "",
  /** Full addresses of the pictures that support the request. */
  screenshot: [] as string[],
  /** What the customer wants instead. The reason decides which of these fields are asked for. */
  extraDate: "",
  extraTime: "",
  extraAddress: "",
});
export type RequestForm = ReturnType<typeof emptyRequest>;

export const reasonsFor = (kind: Kind, config: HandBackConfig) => listOf(config[KINDS[kind].reasons]);

const FIRST_CHARACTERS = 13;
export const shortReason = (reason: string) =>
  reason.length > FIRST_CHARACTERS ? `${reason.slice(0, FIRST_CHARACTERS)}...` : reason;

export function extraFor(
  reason: string,
  { operationConfig }: HandBackConfig,
): "visit" | "address" | undefined {
  const { extraDate, extraAddress } = operationConfig?.[reason] ?? {};
  if (Number(extraDate)) return "visit";
  return Number(extraAddress) ? "address" : undefined;
}

export function requestQuestions(kind: Kind, form: RequestForm, config: HandBackConfig): Question[] {
  const extra = extraFor(form.reason, config);
  const { extraDate: date, extraTime: periodText } = form;
  const isOffered = listOf(config.appointTimeConfig).includes(periodText);
  return [
    { name: "reason", answer: form.reason, missing: `请选择${KINDS[kind].name}原因` },
    { name: "screenshot", answer: form.screenshot, missing: "请上传证明图片" },
    {
      name: "visit",
      answer: isOffered ? date : "",
      missing: extra === "visit" && "请选择客户期望上门时间",
      wrong: extra === "visit" && isOver({ date, periodText }) && "客户期望上门时间不能在当前时间之前",
    },
    {
      name: "address",
      answer: form.extraAddress,
      missing: extra === "address" && "请输入客户期望安装地址",
    },
  ];
}

export function requestBody(
  orderNo: string,
  kind: Kind,
  form: RequestForm,
  config: HandBackConfig,
): GiveUpOrder {
  const extras = { visit: `${form.extraDate} ${form.extraTime}`, address: form.extraAddress };
  const extra = extraFor(form.reason, config);
  return {
    orderNo,
    type: KINDS[kind].type,
    reason: form.reason,
    detail: form.detail,
    pics: form.screenshot.map(getObject).join(","),
    extraInfo: extra ? extras[extra] : "",
  };
}

/**
 * Returns for how many days the engineer gets no orders after another reassignment. `reassigned`: number of
 * reassignments this month; `heldAgainst`: those by the engineer's own fault.
 */
export function daysBarred(reassigned: number, heldAgainst: number): number {
  if (reassigned < 4) return 0;
  if (reassigned < 7) return 3;
  return heldAgainst < 12 ? 7 : 14;
}

/** Returns the last part of an area such as "浙江省|杭州市|西湖区|翠苑街道". */
export const streetOf = (city = "") => city.split("|").findLast(Boolean) ?? city;
