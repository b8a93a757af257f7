import { post, postBare } from "../endpoint";
import type { ServerRecord } from "../types";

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
