import { $apis } from "@/apis";
import type { RedirectQuery } from "@/apis/records/common";
import {
  escapeForUrl,
  isPlatformPage,
  isSaas,
  isWebAddress,
  objParseUrlAndParam,
  webOrigin,
} from "@/common/utils";
import { $mConfig, testWebHost } from "@/config/index.config";
import { findRoute, type RouteEntry } from "@/config/routes.config";
import { $mServices } from "@/config/services.config";
import { $store } from "@/store";
import { decodedOnce } from "@/utils/addressParts";
import { getPageAnalyticsBridgeContext } from "@/utils/pageAnalytics";

/** The settings that come with a web page: its colours and, without an address, the page of the app. */
export type PageOptions = Pick<
  RedirectQuery,
  "color" | "fontColor" | "ignoreToken" | "routeName" | "path"
> & { query?: Record<string, unknown> };

/**
 * Returns the address to load. Pages of the platform get a new session token, unless `ignoreToken` is set, nobody is
 * signed in or the token could not be loaded. Empty if the address is no web page.
 */
export async function namedPageAddress(src: string, { ignoreToken }: PageOptions): Promise<string> {
  const address = pageOf(src);
  // Refuse other addresses: one such as `javascript:` would run inside the app.
  if (!isWebAddress(address)) return "";
  const context = getPageAnalyticsBridgeContext();
  try {
    const token = !ignoreToken && isPlatformPage(address) ? await freshToken() : "";
    return objParseUrlAndParam(address, { token, ...context }, true);
  } catch {
    // Remove a token from the link: it could belong to another engineer.
    return objParseUrlAndParam(address, { token: undefined, ...context }, true);
  }
}

const pageOf = (src: string) => onLiveHost(decodedOnce(src));

const onLiveHost = (address: string) =>
  isSaas() && testWebHost ? address.replace(testWebHost, () => $mConfig.staticUrlPath) : address;

async function freshToken(): Promise<string> {
  // A refusal of this request would open the sign-in page, although guests may read web pages.
  if (!$store.state.token) return "";
  const { data } = await $apis.getAppTokenApi();
  return data?.token ?? "";
}

/**
 * Returns the title for an external page: its host. Undefined for pages of the platform and known services,
 * which may set their own title and colours. Links can lead anywhere, so others may not.
 */
export function externalPageTitle(src: string): string | undefined {
  const address = pageOf(src);
  const origin = webOrigin(address);
  if (!origin) return "网页";
  const { customerChat, aiChatAddress, partnerSignInPage } = $mServices;
  const { onlineAiChatUrl = "" } = $store.state.someControlConfigByGo;
  const services = [customerChat.address, aiChatAddress, onlineAiChatUrl, partnerSignInPage];
  const isKnown = isPlatformPage(address) || services.map(webOrigin).includes(origin);
  return isKnown ? undefined : new URL(origin).host;
}

/**
 * Returns the page of the app whose web version is asked for. Accepts unknown paths, because the web build
 * can be newer than this app.
 */
export function routeOf({ routeName, path = "" }: PageOptions): RouteEntry | undefined {
  const isPage = /^(?:\/[\w-]+)+$/.test(path);
  return findRoute(routeName ?? "") ?? (isPage ? { name: "", path } : undefined);
}

const AGREEMENT_READER = "/pages/toolsPage/dravoProtocol";

/** Returns the address of a page in the web build. The query can come from a link, so its token is ignored. */
export function webBuildAddress({ path }: RouteEntry, query?: Record<string, unknown> | null): string {
  const readsAsGuest = path === AGREEMENT_READER && !query?.hasLogin;
  const own = Object.entries(query ?? {}).filter(([key, value]) => key !== "token" && value != null);
  const parameters = {
    token: readsAsGuest ? undefined : $store.state.token,
    // Escape the names too: in an address, "to\nken" and "token=x" would be read as a token.
    ...Object.fromEntries(own.map(([key, value]) => [encodeURIComponent(key), escapeForUrl(value)])),
    isWebView: true,
    ...getPageAnalyticsBridgeContext(),
  };
  return objParseUrlAndParam(`${$mConfig.staticUrlPath}/tvd/appnew${path}`, parameters);
}
