import { post, postBare } from "../endpoint";
import type { Flag } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

/** Which campaigns run now; a missing one does not. */
export interface RunningCampaigns extends ServerRecord {
  offerLottery?: Flag;
  marchActivity?: Flag;
  marchOfferActivity?: Flag;
  marchInviteHint?: Flag;
  marchInviteName?: string;
  doubleElevenActivity?: Flag;
  finishInSevenActivity?: Flag;
  pictureFirstFinishActivity?: Flag;
  inviteAndFinishActivity?: Flag;
  taskFinish20251111Activity?: Flag;
  taskFinish20260618Activity?: Flag;
  customerFiveShareHint?: Flag;
  canOpenDepositCache?: Flag;
}

export const getActivityValidApi = postBare<RunningCampaigns>("/tvd/applottery/getActivityValid");

// Invitations: a share of what invited engineers and merchants bring in

export const bindInviteCode = post<{ inviteCode: string }>("/tvd/appinvite/bindInviteCode");

/** Money in yuan. */
export interface ShareBalance {
  enableShare: NumberLike;
  /** Earned, not to be had yet. */
  waitShare: NumberLike;
  /** Membership days: all, and those still to be received. */
  totalCardDays: NumberLike;
  remainCardDays: NumberLike;
}

export const getShareBalanceApi = postBare<ShareBalance>("/tvd/appinvite/getShareBalance");
export const withdrawShareToBalanceApi = post<{ amount: NumberLike }>(
  "/tvd/appinvite/withdrawShareToBalance",
);
export const receiveCopartnerVipCardApi = postBare("/tvd/appinvite/receiveCopartnerVipCard");
export const getShareWithdrawListApi = postBare<{
  shareWithdrawList: ServerList<{ amount: NumberLike; createTime: string }>;
}>("/tvd/appinvite/getShareWithdrawList");
export const getShareWithdrawReportsApi = postBare<{ shareWithdrawReports: ServerList<string> }>(
  "/tvd/appinvite/getShareWithdrawReports",
);

/** "Vendor" is an invited engineer, "channel" an invited merchant. */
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

export const getShareInviteInfoApi = postBare<InviteSummary>("/tvd/appinvite/getShareInviteInfo");

/** `expired` 1: those who no longer count. */
export const getShareInviteEngineerListApi = post<
  { expired: 0 | 1 },
  { inviteEngineerList: ServerList<Invitee> }
>("/tvd/appinvite/getShareInviteEngineerList");
export const getShareInviteChannelListApi = postBare<{ inviteChannelList: ServerList<Invitee> }>(
  "/tvd/appinvite/getShareInviteChannelList",
);

/** Income from engineers (1), merchants (2) or both (empty). */
export const getShareOrderListApi = post<
  { shareType: 1 | 2 | ""; pageNum: number },
  { pages: number; count: number; shareOrderList: ServerList<ServerRecord> }
>("/tvd/appinvite/getShareOrderList");
export const shareOrderRankingApi = postBare<{
  shareRankingList: ServerList<{ name: string; shareFee: NumberLike; shareCardDays?: NumberLike }>;
}>("/tvd/appinvite/shareOrderRanking");
export const getRecentEngineerReportsApi = postBare<{ engineerReports: ServerList<string> }>(
  "/tvd/appinvite/getRecentEngineerReports",
);

// Campaign income: rewards, and their way into the wallet

export interface RewardProgress {
  inviteCount: NumberLike;
  orderCount: NumberLike;
  inviteActivityId: NumberLike;
  orderActivityId: NumberLike;
  /** -1 not to be had, 0 target not met, 1 can be received, 2 received. */
  inviteReceiveFlag: NumberLike;
  orderReceiveFlag: NumberLike;
  receiveFlag?: Flag;
}

export const marchActivityStatisticApi = postBare<RewardProgress>("/tvd/appinvite/marchActivityStatistic");
export const receiveActivityIncomeApi = post<{ activityId: NumberLike }>(
  "/tvd/appinvite/receiveActivityIncome",
);

/** `activityIds` are joined by commas. */
export const getActivityIncomeRecordsApi = post<
  { activityIds: string },
  { records: ServerList<{ rewardRemark: string; createTime: string; amount: NumberLike }> }
>("/tvd/appinvite/getActivityIncomeRecords");

export interface IncomeMovement {
  activityName: string;
  createTime: string;
  amount: NumberLike;
  /** 1 income, 2 withdrawal. */
  type: NumberLike;
}

export const getActivityIncomePayRecordsApi = post<
  { page: number },
  { pages: number; records: ServerList<IncomeMovement> }
>("/tvd/appinvite/getActivityIncomePayRecords", { loading: true, loadingTitle: "获取中" });
export const getActivityEnableBalanceApi = postBare<{ enableBalance: NumberLike }>(
  "/tvd/appinvite/getActivityEnableBalance",
);

/** The only amounts that can be withdrawn. */
export const getActivityWithdrawConfigApi = postBare<{ withdrawAmounts: ServerList<NumberLike> }>(
  "/tvd/appinvite/getActivityWithdrawConfig",
  { loading: true },
);
export const withdrawActivityIncomeApi = post<{ amount: NumberLike }>(
  "/tvd/appinvite/withdrawActivityIncome",
);
export const getActivityWithdrawReportsApi = postBare<{ reports: ServerList<string> }>(
  "/tvd/appinvite/getActivityWithdrawReports",
);

// Teams that collect coins, and the shop where the coins are spent

/** The engineer's own team. */
export const getGroupInfoApi = postBare<
  ServerRecord & {
    hasGroup: boolean;
    avatarInfo: ServerList<{ avatar: string; captain: Flag }>;
    selfCoins: NumberLike;
  }
>("/tvd/appinvitegroupactivity/getGroupInfo");
export const createGroupApi = post<{ name: string }>("/tvd/appinvitegroupactivity/createGroup", {
  loading: true,
  loadingTitle: "创建中",
});
export const joinGroupApi = post<{ code: string }>("/tvd/appinvitegroupactivity/joinGroup", {
  loading: true,
  loadingTitle: "加入中",
});

export interface RankedGroup {
  name: string;
  coins: NumberLike;
  avatarInfo: ServerList<{ avatar: string; captain: Flag }>;
  /** The engineer's own team. */
  selfGroup: Flag;
}

/** The best `length` teams. */
export const groupRankingTaskApi = post<{ length: number }, ServerRecord & { rank: ServerList<RankedGroup> }>(
  "/tvd/appinvitegroupactivity/groupRankingTask",
);
export const coinHistoryApi = postBare<ServerList<{ type: string; createTime: string; coin: NumberLike }>>(
  "/tvd/appinvitegroupactivity/coinHistory",
  { loading: true, loadingTitle: "加载中" },
);

export interface CoinShop {
  coins: NumberLike;
  /** What one draw costs. */
  lotteryCoin: NumberLike;
  exchangeGoods: ServerList<ServerRecord & { name: string; price: NumberLike; leftCount?: NumberLike }>;
  /** In the order of the grid. */
  lotteryGoods: ServerList<{ name: string; pic: string }>;
}

export const groupMallApi = postBare<CoinShop>("/tvd/appinvitegroupactivity/groupMall");
export const exchangeGoodApi = post<{ goodName: string }>("/tvd/appinvitegroupactivity/exchangeGood", {
  loading: true,
  loadingTitle: "兑换中",
});
export const lotteryGoodApi = postBare<{ goodName: string }>("/tvd/appinvitegroupactivity/lotteryGood", {
  loading: true,
  loadingTitle: "抽奖中",
});
export const groupCoinConsumeRecordApi = post<
  { type: "exchange" | "lottery" },
  ServerList<{ goodName: string; create_time: string; coin: NumberLike }>
>("/tvd/appinvitegroupactivity/groupCoinConsumeRecord", { loading: true, loadingTitle: "获取记录中" });

// Prize draws by campaign code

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

/** Draws once. "multilple" is how the server spells it. */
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
  /** Has earned the engineer a draw. */
  canLottery: Flag;
  /** "已认证" once checked. */
  idAuth: string;
  /** "开启" while on. */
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
export const shareInvitePosterApi = postBare("/tvd/applottery/shareInvitePoster", { showFailToast: false });

/** The engineer has closed the card about the rights of newcomers. */
export const seeMarchActivityMaskApi = postBare("/tvd/applottery/seeMarchActivityMask");

// The draw that offers on orders earn

export interface OfferDraw {
  /** In the order of the wheel; type "实物" is a thing that is sent. */
  prizes: ServerList<{ level: NumberLike; prize: string; pic: string; type: string }>;
  /** First and last day. */
  duration: Record<string, string>;
}

export const appofferlotteryGetActivityInfoApi = postBare<OfferDraw>("/tvd/appofferlottery/getActivityInfo", {
  loading: true,
  loadingTitle: "活动加载中",
});
export const getAppOfferActivityInfoApi = postBare<OfferDraw>("/tvd/appofferlottery/getActivityInfo");
export const appofferlotteryGetOfferLotteryNumApi = postBare<{ leftLotteryNum: number }>(
  "/tvd/appofferlottery/getOfferLotteryNum",
);
export const getAppOfferLotteryNumApi = post<ServerRecord, { leftLotteryNum: number }>(
  "/tvd/appofferlottery/getOfferLotteryNum",
);

/** Draws once. */
export const appofferlotteryGetOfferLotteryApi = postBare<{ prizeLevel: NumberLike }>(
  "/tvd/appofferlottery/getOfferLottery",
);
export const getAppOfferLotteryApi = post<ServerRecord, { prizeLevel: NumberLike }>(
  "/tvd/appofferlottery/getOfferLottery",
  { loading: true, loadingTitle: "加载中" },
);
export const appofferlotteryGetLotteryListApi = postBare<ServerList<Win>>(
  "/tvd/appofferlottery/getLotteryList",
  { loading: true, loadingTitle: "纪录查询中" },
);
export const getAppOfferListApi = post<ServerRecord, ServerList<Win>>("/tvd/appofferlottery/getLotteryList");

/** The offers that earned a draw. */
export const appofferlotteryGetOfferRecordsApi = postBare<ServerList<{ create_time: string }>>(
  "/tvd/appofferlottery/getOfferRecords",
  { loading: true, loadingTitle: "纪录查询中" },
);
export const appofferlotteryGetReportLotteryArrApi = postBare<{ lotteryArr: ServerList<string> }>(
  "/tvd/appofferlottery/getReportLotteryArr",
);
export const getAppOfferReportLotteryArrApi = post<ServerRecord, { lotteryArr: ServerList<string> }>(
  "/tvd/appofferlottery/getReportLotteryArr",
);

// The same for a limited time

export const marchOfferActivityDetailApi = postBare<{
  lotteryTimes: number;
  lotteryGoods: ServerList<{ name: string; pic: string }>;
  hasReceiveAddress: Flag;
}>("/tvd/appofferlottery/marchOfferActivityDetail", { loading: true, loadingTitle: "获取中" });
export const marchLotteryApi = postBare<{ goodName: string }>("/tvd/appofferlottery/marchLottery", {
  loading: true,
  loadingTitle: "抽奖中",
});
export const marchOfferLotteryRecordApi = postBare<ServerList<{ goodName: string; create_time: string }>>(
  "/tvd/appofferlottery/marchOfferLotteryRecord",
);

// Campaigns on orders

/** Each step: 0 to do, 1 done, 2 missed. */
export interface OrderCampaignSteps {
  offer: NumberLike;
  appointFlag: NumberLike;
  signInFlag: NumberLike;
  /** Seconds. */
  activityofferLeftTime: NumberLike;
}

export const get20250618ActivityOrderInfoApi = post<{ orderNo: string }, OrderCampaignSteps>(
  "/tvd/appinvite/get20250618ActivityOrderInfo",
);

/** Winners, a line each. */
export const get2026SpringActivityBroadcastApi = postBare<{ list: ServerList<string> }>(
  "/tvd/appinvite/get2026SpringActivityBroadcast",
);

// Past campaigns and the points shop; no page asks for them any more

export const getActivityInfoApi = postBare("/tvd/appinvite/getActivityInfo");
export const getInviteLotteryApi = postBare("/tvd/appinvite/getInviteLottery");
export const getInviteNumApi = postBare("/tvd/appinvite/getInviteNum");
export const getInviteRecordsListApi = postBare("/tvd/appinvite/getInviteRecords", {
  loading: true,
  loadingTitle: "纪录查询中",
});
export const getLotteryListApi = postBare("/tvd/appinvite/getLotteryList", {
  loading: true,
  loadingTitle: "纪录查询中",
});
export const getReportLotteryArrApi = postBare("/tvd/appinvite/getReportLotteryArr");
export const aprilActivityStatisticApi = postBare("/tvd/appinvite/aprilActivityStatistic");
export const aprilFurnitureEngineerMaskApi = postBare("/tvd/appinvite/aprilFurnitureEngineerMask");
export const newEngineerFirstFurnitureApi = postBare("/tvd/appinvite/newEngineerFirstFurniture");
export const oldEngineerFurnitureRewardApi = postBare("/tvd/appinvite/oldEngineerFurnitureReward");
export const goodsInfoApi = postBare("/tvd/apppointmall/goodsInfo", {
  loading: true,
  loadingTitle: "加载商城中",
});
export const buyApi = post<ServerRecord>("/tvd/apppointmall/buy", { loading: true, loadingTitle: "兑换中" });
export const buyRecordsApi = postBare("/tvd/apppointmall/buyRecords");
