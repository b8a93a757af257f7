import type { ShareRank } from "@/apis/catalogue";

/** What invitations have brought someone; days of membership are left out where there are none. */
export function rewardText({ shareFee, shareCardDays }: ShareRank): string {
  const cash = `${shareFee}元现金`;
  return Number(shareCardDays) ? `${cash}+${shareCardDays}天会员` : cash;
}
