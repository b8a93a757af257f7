// Rules and texts about an engineer's fines, for all pages that show them.
import type { Fine, FineDetail } from "@/apis/catalogue";
import { serverNow } from "@/common/utils/clock";
import { dateToTimestamp, daysBetween, formateDate } from "@/common/utils/dates";
import type { TimelineStep } from "@/pages/common/lists/Timeline.vue";

/** The servers' name for the state of an appeal that is being reviewed. */
export const UNDER_REVIEW = "申诉中";

/** Returns whether a fine was deducted, as text. Fines in a pending withdrawal count as deducted. */
export const deductionState = ({ status, withdrawId }: Fine): string =>
  Number(status) === 1 || Number(withdrawId ?? 0) !== 0 ? "已扣除" : "未扣除";

/** Returns whether the engineer can still appeal: until the end of `appealEndDate`. */
export const couldAppeal = ({ appealEndDate }: Pick<Fine, "appealEndDate">, now = serverNow()): boolean =>
  Boolean(appealEndDate) && dateToTimestamp(`${appealEndDate} 23:59:59`) > now.getTime();

/** Returns the state of an appeal and the days left to file one. */
export function appealState(
  fine: Pick<Fine, "appealEndDate" | "appealStatus" | "cannotAppealReason">,
  now = serverNow(),
): string {
  const { appealEndDate = "", appealStatus = "", cannotAppealReason } = fine;
  if (appealStatus === UNDER_REVIEW || !couldAppeal(fine, now)) return appealStatus;
  if (cannotAppealReason) return appealStatus || "暂不可申诉";
  const days = daysBetween(formateDate(now), appealEndDate);
  const deadline = days ? `可申诉至 ${appealEndDate}，还剩 ${days} 天` : "今天是申诉的最后一天";
  return [appealStatus, deadline].filter(Boolean).join("，");
}

/** Returns whether the latest appeal is the one just sent. `before`: time of the previous appeal, if known. */
export function isFiled(
  sent: { appealComment: string },
  { appealDetail, appealStatus }: FineDetail,
  before?: string,
): boolean {
  if (appealDetail?.appealComment !== sent.appealComment) return false;
  return before === undefined ? appealStatus === UNDER_REVIEW : appealDetail.appealTime !== before;
}

/** Returns the steps of the latest appeal, latest first. */
export function appealSteps({
  appealDetail,
  appealStatus = "",
}: Pick<FineDetail, "appealDetail" | "appealStatus">): TimelineStep[] {
  const { appealTime, appealComment = "", dealTime, dealComment = "" } = appealDetail ?? {};
  return [
    ...(dealTime ? [{ time: dealTime, title: appealStatus, text: `(原因：${dealComment})` }] : []),
    ...(appealTime
      ? [{ time: appealTime, title: "罚款申诉已提交，等待审核", text: `(申诉内容：${appealComment})` }]
      : []),
  ];
}
