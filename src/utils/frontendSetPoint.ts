import { $apis } from "@/apis";
import { toReportJson } from "@/common/secretKeys";
import { $store } from "@/store";

interface EventPoint {
  type: string;
  remark: string;
  pointData?: object | null;
}

const ignore = () => {};

/** Tells the servers that something happened; the caller never notices whether it arrived. */
export function frontendSetPoint({ type, remark, pointData = {} }: EventPoint) {
  try {
    const text = toReportJson(pointData);
    console.debug("event point", type, remark, text);
    $apis.pointSetForAppnewApi({ type, remark, pointData: text }).catch(ignore);
  } catch {
    // A record that cannot be written as text is not sent.
  }
}

/** A field that the phone leaves open is reported as an empty text. */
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
    // A phone that cannot describe itself is not reported.
  }
}
