import { post, postWithoutArgs } from "../endpoint";
import type { ServerRecord } from "../types";

// Past campaigns and the points shop. No page uses these operations any more

export const getActivityInfoApi = postWithoutArgs("/tvd/appinvite/getActivityInfo");
export const getInviteLotteryApi = postWithoutArgs("/tvd/appinvite/getInviteLottery");
export const getInviteNumApi = postWithoutArgs("/tvd/appinvite/getInviteNum");
export const getInviteRecordsListApi = postWithoutArgs("/tvd/appinvite/getInviteRecords", {
  loading: true,
  loadingTitle: "纪录查询中",
});
export const getLotteryListApi = postWithoutArgs("/tvd/appinvite/getLotteryList", {
  loading: true,
  loadingTitle: "纪录查询中",
});
export const getReportLotteryArrApi = postWithoutArgs("/tvd/appinvite/getReportLotteryArr");
export const aprilActivityStatisticApi = postWithoutArgs("/tvd/appinvite/aprilActivityStatistic");
export const aprilFurnitureEngineerMaskApi = postWithoutArgs("/tvd/appinvite/aprilFurnitureEngineerMask");
export const newEngineerFirstFurnitureApi = postWithoutArgs("/tvd/appinvite/newEngineerFirstFurniture");
export const oldEngineerFurnitureRewardApi = postWithoutArgs("/tvd/appinvite/oldEngineerFurnitureReward");
export const goodsInfoApi = postWithoutArgs("/tvd/apppointmall/goodsInfo", {
  loading: true,
  loadingTitle: "加载商城中",
});
export const buyApi = post<ServerRecord>("/tvd/apppointmall/buy", { loading: true, loadingTitle: "兑换中" });
export const buyRecordsApi = postWithoutArgs("/tvd/apppointmall/buyRecords");
