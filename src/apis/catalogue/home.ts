import { post, postBare } from "../endpoint";
import type { Flag } from "../records/common";

export const checkSubscribeTvdGzhApi = postBare<{ subscribe: boolean }>("/tvd/appuser/checkSubscribeTvdGzh");

export const indexOrderStatisticsApi = postBare<{
  offerOrdersCount: number;
  grabOrdersCount: number;
  exclusiveBargainCount: number;
  taskListCount: number;
}>("/tvd/apporder/indexOrderStatistics", { showFailToast: false });
export const indexEmergencyDataApi = post<void, { count: number }>("/tvd/apporder/indexEmergencyData");

export const getNotReadFlagsApi = postBare<{ msgHasNotRead?: Flag; toExpiredPointsHint?: Flag }>(
  "/jtvd/m/index/getNotReadFlags",
);
