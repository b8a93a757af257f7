import { post, postWithoutArgs } from "../endpoint";
import type { Flag } from "../records/common";

export const checkSubscribeTvdGzhApi = postWithoutArgs<{ subscribe: boolean }>(
  "/tvd/appuser/checkSubscribeTvdGzh",
);

export const indexOrderStatisticsApi = postWithoutArgs<{
  offerOrdersCount: number;
  grabOrdersCount: number;
  exclusiveBargainCount: number;
  taskListCount: number;
}>("/tvd/apporder/indexOrderStatistics", { showFailToast: false, needs: true });
export const indexEmergencyDataApi = post<void, { count: number }>("/tvd/apporder/indexEmergencyData", {
  needs: true,
});

export const getNotReadFlagsApi = postWithoutArgs<{ msgHasNotRead?: Flag; toExpiredPointsHint?: Flag }>(
  "/jtvd/m/index/getNotReadFlags",
);
