import { computed } from "vue";
import { checkOssConfig } from "@/apis/oss/policy";
import { $mConfig, serverPicture } from "@/config/index.config";
import { $mServices } from "@/config/services.config";
import { onLoad, reportProgramError } from "@/kit";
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

/**
 * Returns whether the platform serves the picture that the page's query names. Anybody can make a link, and a picture of
 * another website would look like the app's own.
 */
export function useIsPlatformFile(address: string) {
  const isOurs = computed(() => isPlatformFile(address));
  // The host of the storage is unknown until the phone has asked for an upload policy, which guests can't.
  onLoad(() => {
    if (address && !isOurs.value && $store.state.token) checkOssConfig().catch(reportProgramError);
  });
  return isOurs;
}
