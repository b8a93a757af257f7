import { $mConfig, serverPicture } from "@/config/index.config";
import { $mServices } from "@/config/services.config";
import { $store } from "@/store";
import { webFrontEnd } from "./utils";

/** Returns the host of an address. Some addresses in the settings have no "https://". */
function hostOf(address: string): string {
  try {
    return new URL(address.replace(/^(https?:)?(\/\/)?/i, "https://")).host;
  } catch {
    return "";
  }
}

/** Whether the platform itself serves a file. Any other host would learn who loads it, and when. */
export function isPlatformFile(address: string): boolean {
  const { baseUrl, staticUrlPath } = $mConfig;
  const storage = String($store.state.ossConfig.host ?? "");
  const hosts = [webFrontEnd(), baseUrl, staticUrlPath, serverPicture(""), storage, $mServices.deliveryHosts];
  const host = hostOf(address);
  return host !== "" && hosts.flat(2).map(hostOf).includes(host);
}
