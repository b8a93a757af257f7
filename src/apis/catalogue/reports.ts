import { post, postWithoutArgs } from "../endpoint";
import type { JsonText } from "../records/common";
import type { ServerRecord } from "../types";

export const saveClickOperateApi = post<ServerRecord>("/tvd/appuser/saveClickOperate", {
  showFailToast: false,
});

export const attendShareApi = postWithoutArgs("/jtvd/m/index/attendShare");
export const fiveStarShareApi = postWithoutArgs("/jtvd/m/index/fiveStarShare");
export const serviceStatisticsShareApi = post<ServerRecord>("/jtvd/m/index/serviceStatisticsShare");

/** Reports the phone's model and system. Missing values are sent as empty texts. */
export const saveDeviceInfoApi = post<ServerRecord>("/tvd/appuser/saveDeviceInfo");

export const pageAnalyticsBatchForAppnewApi = post<{
  flushIntervalMs: number;
  events: JsonText<ServerRecord[]>;
}>("/goApi/v1/point/pageAnalyticsBatchForAppnew", {
  hideNetError: true,
  showFailToast: false,
  header: { "Content-Type": "application/json;charset=utf-8" },
});
export const pointSetForAppnewApi = post<{ type: string; remark: string; pointData: JsonText<unknown> }>(
  "/goApi/v1/point/pointSetForAppnew",
  { hideNetError: true, showFailToast: false },
);

/** Reports the phone's model and system to the analytics. */
export const pointUserSetForAppnewApi = post<ServerRecord>("/goApi/v1/point/pointUserSetForAppnew", {
  hideNetError: true,
  showFailToast: false,
});

/** Adds an entry to the servers' error log. */
export const staticError = post<{ msg: JsonText<ServerRecord> }>("/goApi/v1/web/logErr", {
  hideNetError: true,
  showFailToast: false,
});

export const visitPageApi = post<ServerRecord>("/jtvd/m/buriedPoint/visitPage", {
  hideNetError: true,
  showFailToast: false,
});

/** Counts a visit of the registration page. */
export const visitRegisterApi = postWithoutArgs("/jtvd/m/buriedPoint/visitRegister", {
  hideNetError: true,
  showFailToast: false,
});
