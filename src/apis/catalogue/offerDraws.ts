import { post, postBare } from "../endpoint";
import type { Flag } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";
import type { Win } from "./draws";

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
