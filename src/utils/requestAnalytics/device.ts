import { phone } from "@/kit";

const DEVICE_INFO_TTL_MS = 60_000;

export interface DeviceInfo {
  platform: string;
  system: string;
  osName: string;
  osVersion: string;
  brand: string;
  model: string;
  deviceType: string;
  appVersion: string;
  /** Type of the network, such as "wifi". Empty until the phone has been asked for it once. */
  networkType: string;
}

let cached: DeviceInfo | undefined;
let cachedAt = 0;
let networkType = "";
let networkTypePending = false;
let networkTypeResolved = false;

/** Returns the phone's data, read at most once a minute; `fresh` reads it again, after a failed request. */
export function getDeviceInfo(fresh = false): DeviceInfo {
  if (cached && !fresh && Date.now() - cachedAt < DEVICE_INFO_TTL_MS) return cached;
  const { platform, system, osName, osVersion, brand, model, deviceType, appVersion } = systemInfo();
  cached = {
    platform: platform ?? "",
    system: system ?? "",
    osName: osName ?? "",
    osVersion: osVersion ?? "",
    brand: brand ?? "",
    model: model ?? "",
    deviceType: deviceType ?? "",
    appVersion: appVersion ?? "",
    networkType: networkTypeResolved ? networkType || "unknown" : "",
  };
  cachedAt = Date.now();
  void refreshNetworkType();
  return cached;
}

function systemInfo() {
  try {
    return phone.system.info();
  } catch {
    return {} as Partial<ReturnType<typeof phone.system.info>>;
  }
}

/** Reads the network type for the next call of `getDeviceInfo`; nobody waits for it. */
async function refreshNetworkType() {
  if (networkTypePending) return;
  networkTypePending = true;
  try {
    networkType = (await phone.network.type()).networkType || networkType;
  } catch {
    // If the phone does not answer, keep the network type known so far.
  }
  networkTypePending = false;
  networkTypeResolved = true;
}
