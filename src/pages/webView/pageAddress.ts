import { $apis } from "@/apis";
import type { RedirectQuery } from "@/apis/records/common";
import { isPlatformPage, isSaas, isWebAddress, objParseUrlAndParam } from "@/common/utils";
import { $mConfig, testWebHost } from "@/config/index.config";
import { findRoute, type RouteEntry } from "@/config/routes.config";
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
  const address = onLiveHost(decodedOnce(src));
  // A script address would run as a part of this app.
  if (!isWebAddress(address)) return "";
  const context = getPageAnalyticsBridgeContext();
  try {
    const token = !ignoreToken && isPlatformPage(address) ? await freshToken() : "";
    return objParseUrlAndParam(address, { token, ...context }, true);
  } catch {
    return objParseUrlAndParam(address, context, true);
  }
}

const onLiveHost = (address: string) =>
  isSaas() && testWebHost ? address.replace(testWebHost, () => $mConfig.staticUrlPath) : address;

async function freshToken(): Promise<string> {
  const { data } = await $apis.getAppTokenApi();
  return data?.token ?? "";
}

/** The page of the app whose web version is asked for. */
export function routeOf({ routeName, path }: PageOptions, title = ""): RouteEntry | undefined {
  return findRoute(routeName ?? "") ?? (path ? { name: title, path } : undefined);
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
