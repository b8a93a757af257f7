import { copyByCommand, Failure, webViewHost } from "@/kit";
import { goOtherPage, type NavRequest } from "./navigation";

/** Returns the name that WeChat sets in web pages inside a mini program. */
const weChatEnvironment = () => (globalThis as { __wxjs_environment?: string }).__wxjs_environment;

/** Asks the app to open a page. For pages of the web build that the app shows in its web container. */
export function webViewNavigateTo({ path, query, type }: Pick<NavRequest, "path" | "query" | "type">): void {
  const message = { msgType: "useCommonUtil", utilName: "handleOtherPage", data: { path, query, type } };
  // Send the title with every message, because the container shows it in its title bar.
  webViewHost.post({ ...message, title: document.title });
}

/** Opens a page in the app, even if the app shows the current page in its web container. */
export function openInApp(request: Pick<NavRequest, "path" | "query">): void {
  if (webViewHost.isThere()) webViewNavigateTo(request);
  else goOtherPage(request);
}

/** Returns what shows this web page: "miniprogram" or "app". Rejects in an ordinary browser. */
export async function getCurrentWebViewEnv(): Promise<string> {
  const environment = weChatEnvironment() ?? (webViewHost.isThere() ? "app" : undefined);
  if (!environment) throw new Failure("not inside another app");
  return environment;
}

/** Copies a text in browsers without a clipboard function. */
export const h5Copy = (content: string): boolean => Boolean(content) && copyByCommand(content);
