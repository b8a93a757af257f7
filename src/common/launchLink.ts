import { events, navigation, phone } from "@/kit";

const SCHEME = "qlvn://";

export interface LaunchLink {
  action: string;
  parameters: Record<string, string>;
}

/** A value with broken percent-escapes is taken as it stands. */
function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

/** Reads "qlvn://action?key=value&key"; a link of another scheme keeps it and so matches no action. */
export function parseRuntimeArguments(link: string): LaunchLink {
  const [head = "", search = ""] = link.split("?");
  const parameters: Record<string, string> = {};
  for (const item of search.split("&")) {
    if (!item) continue;
    const equals = item.indexOf("=");
    if (equals < 0) parameters[item] = "";
    else parameters[item.slice(0, equals)] = decode(item.slice(equals + 1));
  }
  return { action: head.replace(SCHEME, ""), parameters };
}

/** The redirect target's JSON text that a `router` link asks for, if any. */
export function redirectTargetOf({ query, pageName, link, projectType }: Record<string, string>): string | undefined {
  if (query) return query;
  if (!pageName && !link && !projectType) return undefined;
  return JSON.stringify({ pageName: pageName || "", query: {}, link: link || "", projectType: projectType || "" });
}

/** The start-up road runs again with the target; the home tab opens it at the end. */
export function handleRouterRuntimeScheme(parameters: Record<string, string>) {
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
