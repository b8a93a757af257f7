// Signs in the web build inside WeChat: it leaves for WeChat's page, which returns with the result in the address.
import { $apis } from "@/apis";
import { $store } from "@/store";
import { decodedOnce } from "@/utils/addressParts";
import { goOtherPage, isPlatformPage, isWebAddress, toast } from "./utils";
import { isBackFromWechat, keepTicket, noteLeavingForWechat } from "./wechatTickets";

/**
 * Number of successful returns from WeChat. After ten the sign-in ends with a message, because it is going round in
 * circles.
 */
let signedInReturns = 0;

/** Returns a parameter of the browser's address without decoding it, or false if it is missing. */
export function getQueryVariable(name: string): string | false {
  for (const pair of location.search.slice(1).split("&")) {
    const [key, ...value] = pair.split("=");
    if (key === name) return value.join("=");
  }
  return false;
}

export function replaceUrl(needRedirectUrl: unknown, redirectUrl: unknown) {
  if (typeof needRedirectUrl !== "string") return;
  const back = typeof redirectUrl === "string" && redirectUrl ? redirectUrl : location.href;
  const address = needRedirectUrl
    .replace("___MAGIC_PATTERN_URL_ENCODED_URL_AND_PARAMS___", () => encodeURIComponent(back))
    .replace("___MAGIC_PATTERN_URL_UNENCODED_URL_AND_PARAMS___", () => back);
  // Only open web addresses: a `javascript:` address would run as a part of this app.
  const target = new URL(address, location.href);
  if (isWebAddress(target.href)) location.href = target.href;
}

/** Returns the page to open after the sign-in, if it is the platform's: links can contain any address. */
function returnAddress(): string | false {
  const address = decodedOnce(getQueryVariable("redirectUrl") || "");
  return isPlatformPage(address) && address;
}

export function h5WxLogin(data: Record<string, unknown> = {}) {
  const bindStatus = getQueryVariable("bindStatus");
  const redirectUrl = returnAddress();
  $store.commit("SET_APPCOMMONCONFIG", {});
  if (bindStatus === "1") {
    signedInReturns += 1;
    if (signedInReturns > 10) {
      signedInReturns = 0;
      toast("登录有误,请清除微信临时缓存再试");
      return;
    }
    $store.dispatch("getAppCommonConfig").catch(() => {});
    $store.dispatch("getOrderConfig").catch(() => {});
    $store.commit("SET_CLICKEDOFFERORDERLIST_INIT");
    replaceUrl(redirectUrl, redirectUrl);
  } else if (bindStatus === "0") {
    const wxOpenId = getQueryVariable("wxOpenId");
    if (isBackFromWechat()) keepTicket(wxOpenId);
    goOtherPage({ path: "reg", jumpMethod: "redirectTo", query: { wxOpenId } });
  } else if (bindStatus === "-1") {
    replaceUrl(redirectUrl, redirectUrl);
  } else if (bindStatus === false) {
    $apis.login(data).catch((failure) => {
      noteLeavingForWechat();
      replaceUrl(failure?.redirectUrl, redirectUrl);
    });
  }
}
