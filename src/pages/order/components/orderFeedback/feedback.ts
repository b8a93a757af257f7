// The report on a repair, which the engineer fills in before the completion form.
import type { RepairFeedbackBody, RepairInfo } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import { getObject } from "@/common/utils";
import type { Question } from "@/pages/common/forms/formCheck";
import { httFields, httQuestions, noHttAnswers } from "./httRepair";
import { asksParts, noYunmiAnswers, yunmiQuestions, yunmiRecord } from "./yunmiRepair";

/** Returns an empty report. `cover` belongs to the fault video that the servers already have. */
export const emptyFeedback = (cover = "") => ({
  video: cover,
  reason: "",
  subReason: "",
  text: "",
  htt: noHttAnswers(),
  yunmi: noYunmiAnswers(),
});
export type Feedback = ReturnType<typeof emptyFeedback>;

export const isHttOrder = ({ isHttOrder }: RepairInfo) => Boolean(isHttOrder);
export const isYunmiOrder = ({ isYunmiOrder }: RepairInfo) => Boolean(isYunmiOrder);

/** Returns the reasons to choose from and the chosen ones, which are the first until the engineer chooses others. */
export function reasonsOf({ isInstallReasons }: RepairInfo, chosen: Pick<Feedback, "reason" | "subReason">) {
  const reasons = listOf(isInstallReasons);
  const reason = reasons.find(({ name }) => name === chosen.reason) ?? reasons[0];
  const subReasons = listOf(reason?.subReasons).map(({ name }) => name);
  return {
    reasons: reasons.map(({ name }) => name),
    reason: reason?.name ?? "",
    subReasons,
    subReason: subReasons.find((name) => name === chosen.subReason) ?? subReasons[0] ?? "",
  };
}

export function textHint({ httCheckRepairResultList }: RepairInfo, { htt }: Feedback): string {
  const result = httCheckRepairResultList?.[htt.checkResult] ?? "";
  if (result.includes("缺少配件")) return "请描述具体缺少什么配件";
  if (result.includes("无法维修")) return "请描述无法维修的具体原因";
  return "请详细描述您在现场维修的工作内容";
}

export const questionsOf = (info: RepairInfo, feedback: Feedback): Question[] => [
  {
    name: "video",
    answer: feedback.video,
    missing: Number(info.category) === 1 && "请上传现场故障视频",
  },
  ...(isHttOrder(info) ? httQuestions(feedback.htt, info) : []),
  { name: "text", answer: feedback.text, missing: "请输入详细的问题描述" },
  ...(isYunmiOrder(info) ? yunmiQuestions(feedback.yunmi) : []),
];

/** Returns whether the order now waits for parts and cannot be completed yet. */
export const waitsForParts = (info: RepairInfo, { yunmi }: Feedback) =>
  isYunmiOrder(info) && asksParts(yunmi);

export function feedbackBody(orderNo: string, info: RepairInfo, feedback: Feedback): RepairFeedbackBody {
  const { reason, subReason } = reasonsOf(info, feedback);
  const noHttFields = { httRepairExtraInfo: "", httRepairProgram: "", httCheckRepairResult: "" };
  return {
    orderNo,
    textFeedback: feedback.text.trim(),
    subOrderType: info.subOrderType ?? "",
    reason,
    subReason,
    repairVideo: getObject(feedback.video),
    ...(isHttOrder(info) ? httFields(feedback.htt) : noHttFields),
    yunmiRepairExtraInfo: isYunmiOrder(info) ? JSON.stringify(yunmiRecord(feedback.yunmi)) : "",
  };
}

/** The report that the servers have; null if there is none. */
export type StoredFeedback = Partial<RepairFeedbackBody> | null;

/**
 * Returns whether the servers have stored what was sent. They may leave out fields, or send the video's full address.
 */
export const isSameFeedback = (sent: RepairFeedbackBody, stored: StoredFeedback) =>
  stored?.textFeedback === sent.textFeedback &&
  Object.entries(sent).every(([field, value]) => {
    const known = stored[field as keyof RepairFeedbackBody];
    return known == null || getObject(String(known)) === getObject(String(value));
  });

/**
 * Returns whether the servers have stored a report since it was sent. `before` and `now` are the stored reports before and
 * after that. Undefined if an equal report was stored before, such as for the same parts at the last visit.
 */
export const isNewFeedback = (sent: RepairFeedbackBody, before: StoredFeedback, now: StoredFeedback) =>
  isSameFeedback(sent, before) ? undefined : isSameFeedback(sent, now);
