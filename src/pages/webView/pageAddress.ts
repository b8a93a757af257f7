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

/** Display and address settings that come with a web page. */
export type PageOptions = Pick<
  RedirectQuery,
  "color" | "fontColor" | "ignoreToken" | "routeName" | "path"
> & { query?: Record<string, unknown> };

/** The address to load, with a fresh session token for a page of the platform; empty when it is no web page. */
export async function namedPageAddress(src: string, { ignoreToken }: PageOptions): Promise<string> {
  const address = pageOf(src);
  // A script address would run as a part of this app.
  if (!isWebAddress(address)) return "";
  const context = getPageAnalyticsBridgeContext();
  try {
    const token = !ignoreToken && isPlatformPage(address) ? await freshToken() : "";
    return objParseUrlAndParam(address, { token, ...context }, true);
  } catch {
    // A token that came with the address may be anybody's.
    return objParseUrlAndParam(address, { token: undefined, ...context }, true);
  }
}

const pageOf = (src: string) => onLiveHost(decodedOnce(src));

const onLiveHost = (address: string) =>
  isSaas() && testWebHost ? address.replace(testWebHost, () => $mConfig.staticUrlPath) : address;

async function freshToken(): Promise<string> {
  const { data } = await $apis.getAppTokenApi();
  return data?.token ?? "";
}

/**
 * The name of a stranger's page in the bar. A link may lead anywhere and bring any title and colours along, so these
 * count only for pages of the platform and for services that the app itself turns to.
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

/** The page whose web version is asked for. The web build may be newer than this app and have more pages. */
export function routeOf({ routeName, path = "" }: PageOptions): RouteEntry | undefined {
  const isPage = /^(?:\/[\w-]+)+$/.test(path);
  return findRoute(routeName ?? "") ?? (isPage ? { name: "", path } : undefined);
}

const AGREEMENT_READER = "/pages/toolsPage/dravoProtocol";

/** The same page in the app's web build. A link may have made the query, so no session comes out of it. */
export function webBuildAddress({ path }: RouteEntry, query?: Record<string, unknown> | null): string {
  const readsAsGuest = path === AGREEMENT_READER && !query?.hasLogin;
  const own = Object.entries(query ?? {}).filter(([key, value]) => key !== "token" && value != null);
  const parameters = {
    token: readsAsGuest ? undefined : $store.state.token,
    // "to\nken" and "token=x" are no tokens here, but would be in the address.
    ...Object.fromEntries(own.map(([key, value]) => [encodeURIComponent(key), escapeForUrl(value)])),
    isWebView: true,
    ...getPageAnalyticsBridgeContext(),
  };
  return objParseUrlAndParam(`${$mConfig.staticUrlPath}/tvd/appnew${path}`, parameters);
}
