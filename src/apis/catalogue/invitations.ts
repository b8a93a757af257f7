import { post, postWithoutArgs } from "../endpoint";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

export const bindInviteCode = post<{ inviteCode: string }>("/tvd/appinvite/bindInviteCode");

/** What the engineer has earned by invitations: money in yuan, and days of membership. */
export interface ShareBalance {
  enableShare: NumberLike;
  /** Money that was earned by invitations, but is not available yet. */
  waitShare: NumberLike;
  /** All days of membership that the engineer has earned by invitations. */
  totalCardDays: NumberLike;
  /** Earned days of membership that the engineer has not received yet. */
  remainCardDays: NumberLike;
}

export const getShareBalanceApi = postWithoutArgs<ShareBalance>("/tvd/appinvite/getShareBalance", {
  needs: true,
});
export const withdrawShareToBalanceApi = post<{ amount: NumberLike }>(
  "/tvd/appinvite/withdrawShareToBalance",
  { movesMoney: true },
);
export const receiveCopartnerVipCardApi = postWithoutArgs("/tvd/appinvite/receiveCopartnerVipCard");
export const getShareWithdrawListApi = postWithoutArgs<{
  shareWithdrawList: ServerList<{ amount: NumberLike; createTime: string }>;
}>("/tvd/appinvite/getShareWithdrawList");
export const getShareWithdrawReportsApi = postWithoutArgs<{ shareWithdrawReports: ServerList<string> }>(
  "/tvd/appinvite/getShareWithdrawReports",
);

/** Results of the engineer's invitations. "vendor" means engineers, "channel" means merchants. */
export interface InviteSummary {
  vendorInviteCount: NumberLike;
  vendorShare: NumberLike;
  vendorCardDays: NumberLike;
  channelInviteCount: NumberLike;
  channelShare: NumberLike;
  channelCardDays: NumberLike;
}

export interface Invitee {
  name: string;
  createTime: string;
  enableShare: NumberLike;
  shareCardDays: NumberLike;
}

export const getShareInviteInfoApi = postWithoutArgs<InviteSummary>("/tvd/appinvite/getShareInviteInfo", {
  needs: true,
});

/** Returns the invited engineers. `expired` is 1 for those who no longer count. */
export const getShareInviteEngineerListApi = post<
  { expired: 0 | 1 },
  { inviteEngineerList: ServerList<Invitee> }
>("/tvd/appinvite/getShareInviteEngineerList");
export const getShareInviteChannelListApi = postWithoutArgs<{ inviteChannelList: ServerList<Invitee> }>(
  "/tvd/appinvite/getShareInviteChannelList",
);

/** The share that the engineer gets of an invited person's order. */
export interface ShareIncome {
  name: string;
  productName?: string;
  createTime: string;
  shareFee: NumberLike;
}

/** Returns the shares from the orders of invited engineers (1), merchants (2) or both (empty). */
export const getShareOrderListApi = post<
  { shareType: 1 | 2 | ""; pageNum: number },
  { pages: number; count: number; shareOrderList: ServerList<ShareIncome> }
>("/tvd/appinvite/getShareOrderList");

export interface ShareRank {
  name: string;
  shareFee: NumberLike;
  shareCardDays?: NumberLike;
}

export const shareOrderRankingApi = postWithoutArgs<{ shareRankingList: ServerList<ShareRank> }>(
  "/tvd/appinvite/shareOrderRanking",
);
export const getRecentEngineerReportsApi = postWithoutArgs<{ engineerReports: ServerList<string> }>(
  "/tvd/appinvite/getRecentEngineerReports",
);

/** Counts a visitor who opened the invitation page through this engineer's invitation. */
export const countInviteClickApi = post<{ inviteCode: string }>("/tvd/apporder/countInviteClick", {
  showFailToast: false,
});

export const getRegisterDynamicCodeApi = post<{ mobile: string; captchaKey: string; captchaVal: string }>(
  "/merchant/user/getRegisterDynamicCode",
);
export const registerApi = post<{
  mobile: string;
  userName: string;
  registerCode: string;
  registerFrom: "invite";
  smsCode: string;
}>("/merchant/user/register");
