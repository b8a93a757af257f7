import { events, navigation, phone } from "@/kit";
import { addressParts } from "@/utils/addressParts";

const SCHEME = "qlvn://";

type Parameters = Record<string, string>;

/** Reads "qlvn://action?key=value&key"; a link of another scheme keeps it and so matches no action. */
function parseRuntimeArguments(link: string): { action: string; parameters: Parameters } {
  const { path, query } = addressParts(link);
  return { action: path.replace(SCHEME, ""), parameters: query };
}

/** The redirect target's JSON text that a `router` link asks for, if any. */
function redirectTargetOf(parameters: Parameters): string | undefined {
  const { query, pageName = "", link = "", projectType = "" } = parameters;
  if (query) return query;
  if (!pageName && !link && !projectType) return undefined;
  return JSON.stringify({ pageName, query: {}, link, projectType });
}

/** The start-up road runs again with the target; the home tab opens it at the end. */
function handleRouterRuntimeScheme(parameters: Parameters) {
  const target = redirectTargetOf(parameters);
  navigation.reLaunch({
    url: "/pages/index/index",
    query: target === undefined ? {} : { appRedirectObj: encodeURIComponent(target) },
    fail: (failure) => console.warn("launch link:", failure.errMsg),
  });
}

/** Follows the link that brought the app to the front, once. */
export function followLaunchLink() {
  const link = phone.runtime.launchLink();
  if (!link) return;
  phone.runtime.clearLaunchLink();
  const { action, parameters } = parseRuntimeArguments(link);
  if (action === "router") handleRouterRuntimeScheme(parameters);
  if (action === "alipayUserFaceVerify") events.emit("alipayUserFaceVerify", parameters);
}
