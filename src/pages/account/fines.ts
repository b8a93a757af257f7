/** What an engineer's fines mean to him, wherever they are shown. */
import type { Fine, FineAppeal, FineDetail } from "@/apis/catalogue";
import { serverNow } from "@/common/utils/clock";
import { dateToTimestamp, daysBetween, formateDate } from "@/common/utils/dates";
import type { TimelineStep } from "@/pages/common/lists/Timeline.vue";

/** In the servers' own words. */
export const UNDER_REVIEW = "申诉中";

/** A withdrawal that is under way counts, too. */
export const deductionState = ({ status, withdrawId }: Fine): string =>
  Number(status) === 1 || Number(withdrawId ?? 0) !== 0 ? "已扣除" : "未扣除";

/** Until the end of the last day. */
export const couldAppeal = ({ appealEndDate }: Pick<Fine, "appealEndDate">, now = serverNow()): boolean =>
  Boolean(appealEndDate) && dateToTimestamp(`${appealEndDate} 23:59:59`) > now.getTime();

/** The state of an appeal and the days left to file one. */
export function appealState(
  fine: Pick<Fine, "appealEndDate" | "appealStatus"> & Pick<FineDetail, "cannotAppealReason">,
  now = serverNow(),
): string {
  const { appealEndDate = "", appealStatus = "", cannotAppealReason } = fine;
  if (appealStatus === UNDER_REVIEW || !couldAppeal(fine, now)) return appealStatus;
  if (cannotAppealReason) return appealStatus || "暂不可申诉";
  const days = daysBetween(formateDate(now), appealEndDate);
  const deadline = days ? `可申诉至 ${appealEndDate}，还剩 ${days} 天` : "今天是申诉的最后一天";
  return [appealStatus, deadline].filter(Boolean).join("，");
}

/** Whether exactly this appeal is the latest one; `before` is when the one before it was filed, if that is known. */
export function isFiled(
  sent: { appealComment: string },
  { appealDetail, appealStatus }: FineDetail,
  before?: string,
): boolean {
  if (appealDetail?.appealComment !== sent.appealComment) return false;
  return before === undefined ? appealStatus === UNDER_REVIEW : appealDetail.appealTime !== before;
}

/** What has become of an appeal, the latest first. */
export function appealSteps(
  appeal: Partial<Record<keyof FineAppeal | "appealStatus", string>>,
): TimelineStep[] {
  const { appealTime, appealComment = "", dealTime, dealComment = "", appealStatus = "" } = appeal;
  return [
    ...(dealTime ? [{ time: dealTime, title: appealStatus, text: `(原因：${dealComment})` }] : []),
    ...(appealTime
      ? [{ time: appealTime, title: "罚款申诉已提交，等待审核", text: `(申诉内容：${appealComment})` }]
      : []),
  ];
}
