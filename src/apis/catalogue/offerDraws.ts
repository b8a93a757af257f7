import { post, postWithoutArgs } from "../endpoint";
import type { Flag } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";
import type { Win } from "./draws";

// Each operation has two names, because two campaign pages call it with different options.
const ACTIVITY_INFO = "/tvd/appofferlottery/getActivityInfo";
const DRAWS_LEFT = "/tvd/appofferlottery/getOfferLotteryNum";
const DRAW = "/tvd/appofferlottery/getOfferLottery";
const WINS = "/tvd/appofferlottery/getLotteryList";
const LATEST_WINS = "/tvd/appofferlottery/getReportLotteryArr";

export interface OfferDraw {
  /** The prizes in the order of the wheel. Those of type "实物" are sent by post. */
  prizes: ServerList<{ level: NumberLike; prize: string; pic: string; type: string }>;
  /** First and last day of the campaign, in this order. The app ignores the keys. */
  duration: Record<string, string>;
}

export const appofferlotteryGetActivityInfoApi = postWithoutArgs<OfferDraw>(ACTIVITY_INFO, {
  loading: true,
  loadingTitle: "活动加载中",
});
export const getAppOfferActivityInfoApi = postWithoutArgs<OfferDraw>(ACTIVITY_INFO);
export const appofferlotteryGetOfferLotteryNumApi = postWithoutArgs<{ leftLotteryNum: number }>(DRAWS_LEFT);
export const getAppOfferLotteryNumApi = post<ServerRecord, { leftLotteryNum: number }>(DRAWS_LEFT);

/** Draws once and returns the prize. */
export const appofferlotteryGetOfferLotteryApi = postWithoutArgs<{ prizeLevel: NumberLike }>(DRAW);
export const getAppOfferLotteryApi = post<ServerRecord, { prizeLevel: NumberLike }>(DRAW, {
  loading: true,
  loadingTitle: "加载中",
});
export const appofferlotteryGetLotteryListApi = postWithoutArgs<ServerList<Win>>(WINS, {
  loading: true,
  loadingTitle: "纪录查询中",
});
export const getAppOfferListApi = post<ServerRecord, ServerList<Win>>(WINS);

/** Returns the offers for which the engineer got a draw. */
export const appofferlotteryGetOfferRecordsApi = postWithoutArgs<ServerList<{ create_time: string }>>(
  "/tvd/appofferlottery/getOfferRecords",
  { loading: true, loadingTitle: "纪录查询中" },
);
export const appofferlotteryGetReportLotteryArrApi = postWithoutArgs<{ lotteryArr: ServerList<string> }>(
  LATEST_WINS,
);
export const getAppOfferReportLotteryArrApi = post<ServerRecord, { lotteryArr: ServerList<string> }>(
  LATEST_WINS,
);

// Below: operations of the limited-time campaign for offers

export const marchOfferActivityDetailApi = postWithoutArgs<{
  lotteryTimes: number;
  lotteryGoods: ServerList<{ name: string; pic: string }>;
  hasReceiveAddress: Flag;
}>("/tvd/appofferlottery/marchOfferActivityDetail", { loading: true, loadingTitle: "获取中" });
export const marchLotteryApi = postWithoutArgs<{ goodName: string }>("/tvd/appofferlottery/marchLottery", {
  loading: true,
  loadingTitle: "抽奖中",
});
export const marchOfferLotteryRecordApi = postWithoutArgs<
  ServerList<{ goodName: string; create_time: string }>
>("/tvd/appofferlottery/marchOfferLotteryRecord");
