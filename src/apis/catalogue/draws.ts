import { post, postWithoutArgs } from "../endpoint";
import type { Flag } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

interface ByCampaign {
  activity: string;
}

export const getLotteryConfigApi = post<
  ByCampaign,
  { activityStatus: Flag; beginDate: NumberLike; endDate: NumberLike; msg?: string }
>("/tvd/applottery/getLotteryConfig", { loading: true, loadingTitle: "获取活动中" });

export interface Win {
  prizeName: string;
  createTime: string;
  multipleFactor?: NumberLike;
}

export const getEngineerLotteryInfoApi = post<
  ByCampaign,
  { remainLotteryNum: number; lotteryRecords: ServerList<Win> }
>("/tvd/applottery/getEngineerLotteryInfo");

/** Draws a prize once. `totalAmount` is `lotteryAmount` times `multilpleFactor`, which the servers spell like this. */
export const lotteryApi = post<
  ByCampaign,
  { lotteryAmount: NumberLike; multilpleFactor?: NumberLike; totalAmount?: NumberLike }
>("/tvd/applottery/lottery", { loading: true, loadingTitle: "抽奖中" });
export const getLotteryReportsApi = post<ByCampaign, { reports: ServerList<{ prize: string }> }>(
  "/tvd/applottery/getLotteryReports",
);

export interface DrawInvitee {
  mobile: string;
  createTime: string;
  /** Whether the engineer gets a draw for having invited this person. */
  canLottery: Flag;
  /** "已认证" if this person has passed the real-name check. */
  idAuth: string;
  /** "开启" if this person uses the fixed-price mode. */
  isCareFreeService: string;
}

export const getInviteRecordsApi = post<ByCampaign, { records: ServerList<DrawInvitee> }>(
  "/tvd/applottery/getInviteRecords",
);
export const getEngineerLotteryRecordApi = post<ServerRecord>("/tvd/applottery/getEngineerLotteryRecord");
export const inviteRankingApi = post<ServerRecord>("/tvd/applottery/inviteRanking", {
  loading: true,
  loadingTitle: "查询中",
});
export const shareInvitePosterApi = postWithoutArgs("/tvd/applottery/shareInvitePoster", {
  showFailToast: false,
});
