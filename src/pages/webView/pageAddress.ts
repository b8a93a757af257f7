import { $apis } from "@/apis";
import type { RedirectQuery } from "@/apis/records/common";
import { isPlatformPage, isSaas, isWebAddress, objParseUrlAndParam, webOrigin } from "@/common/utils";
import { $mConfig, testWebHost } from "@/config/index.config";
import { $mRoutesConfig, findRoute, type RouteEntry } from "@/config/routes.config";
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
 * What the bar calls a page. A link may lead anywhere and bring any title along, so a stranger goes by its host.
 * Only the chats that the app itself turns to keep its name.
 */
export function titleOf(src: string, title?: string): string | undefined {
  const address = pageOf(src);
  const origin = webOrigin(address);
  if (!origin || isPlatformPage(address)) return title;
  const { onlineAiChatUrl = "" } = $store.state.someControlConfigByGo;
  const chats = [$mServices.customerChat.address, $mServices.aiChatAddress, onlineAiChatUrl];
  return chats.map(webOrigin).includes(origin) ? title : new URL(origin).host;
}

/** The page of the app whose web version is asked for. */
export function routeOf({ routeName, path }: PageOptions): RouteEntry | undefined {
  return findRoute(routeName ?? "") ?? Object.values($mRoutesConfig).find((route) => route.path === path);
}

const AGREEMENT_READER = "/pages/toolsPage/dravoProtocol";

/** The same page in the app's web build. */
export function webBuildAddress({ path }: RouteEntry, query: Record<string, unknown> = {}): string {
  const readsAsGuest = path === AGREEMENT_READER && !query.hasLogin;
  const parameters = {
    token: $store.state.token,
    ...query,
    ...(readsAsGuest && { token: undefined }),
    isWebView: true,
    ...getPageAnalyticsBridgeContext(),
  };
  return objParseUrlAndParam(`${$mConfig.staticUrlPath}/tvd/appnew${path}`, parameters);
}
