import { events, navigation, phone, type AppEvents } from "@/kit";
import { $store } from "@/store";
import { addressParts } from "@/utils/addressParts";
import { pageInfo } from "@/utils/pageVisits/page";

const SCHEME = "qlvn://";

type Parameters = Record<string, string>;

/**
 * Splits a link such as "qlvn://router?key=value" into action and parameters. Other schemes stay in `action`, so that
 * it matches none.
 */
function parseRuntimeArguments(link: string): { action: string; parameters: Parameters } {
  const { path, query } = addressParts(link);
  return { action: path.replace(SCHEME, ""), parameters: query };
}

/** Returns the redirect target of a `router` link as JSON text, or undefined if it has none. */
function redirectTargetOf(parameters: Parameters): string | undefined {
  const { query, pageName = "", link = "", projectType = "" } = parameters;
  if (query) return query;
  if (!pageName && !link && !projectType) return undefined;
  return JSON.stringify({ pageName, query: {}, link, projectType });
}

/** Runs the startup again with the link's target, which the home tab opens in the end. */
function handleRouterRuntimeScheme(parameters: Parameters) {
  const target = redirectTargetOf(parameters);
  navigation.reLaunch({
    url: "/pages/index/index",
    query: target === undefined ? {} : { appRedirectObj: encodeURIComponent(target) },
    fail: (failure) => console.warn("Opening a launch link failed:", failure.errMsg),
  });
}

/** Opens the link that started the app or brought it to the front, once. */
export function followLaunchLink() {
  const link = phone.runtime.launchLink();
  if (!link) return;
  phone.runtime.clearLaunchLink();
  const { action, parameters } = parseRuntimeArguments(link);
  if (action === "router") handleRouterRuntimeScheme(parameters);
  if (action === "alipayUserFaceVerify") events.emit("alipayUserFaceVerify", parameters);
}

/** Opens a page again above the home tab, once the app has started. */
export const reopenPage = ({ route, options }: AppEvents["closedByCamera"][0]) =>
  $store.commit("SET_REDIRECTOBJ", { pageName: pageInfo(route).pageKey, query: options });
