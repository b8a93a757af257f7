import type { ShareRank } from "@/apis/catalogue";

/** Returns what somebody's invitations have earned. The days of membership are left out if there are none. */
export function rewardText({ shareFee, shareCardDays }: ShareRank): string {
  const cash = `${shareFee}元现金`;
  return Number(shareCardDays) ? `${cash}+${shareCardDays}天会员` : cash;
}
