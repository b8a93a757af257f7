import { $apis } from "@/apis";
import { toReportJson } from "@/common/secretKeys";
import { $store } from "@/store";

interface EventPoint {
  type: string;
  remark: string;
  pointData?: object | null;
}

const ignore = () => {};

/** Reports an event to the servers. The caller is never told whether it arrived. */
export function frontendSetPoint({ type, remark, pointData = {} }: EventPoint) {
  try {
    const text = toReportJson(pointData);
    console.debug("event point", type, remark, text);
    $apis.pointSetForAppnewApi({ type, remark, pointData: text }).catch(ignore);
  } catch {
    // Skip the report if its data cannot be written as JSON.
  }
}

/** Replaces missing fields by empty texts. */
export const withoutGaps = (device: object) =>
  Object.fromEntries(
    Object.entries(device).map(([field, value]) => [
      field,
      value == null || value === "undefined" ? "" : value,
    ]),
  );

/** Reports the phone's system information. */
export function frontendSetUserClientInfo() {
  try {
    $store.commit("SET_SYSTEMINFO");
    const device = withoutGaps($store.state.systemInfo);
    $apis.saveDeviceInfoApi(device).catch(ignore);
    $apis.pointUserSetForAppnewApi(device).catch(ignore);
  } catch {
    // Skip the report if the phone gives no system information.
  }
}
