import { copyByCommand, Failure, webViewHost } from "@/kit";
import { goOtherPage, type NavRequest } from "./navigation";

/** Set by WeChat in the web pages that a mini program shows. */
const weChatEnvironment = () => (globalThis as { __wxjs_environment?: string }).__wxjs_environment;

/** For a page of the web build inside the app's web container: the app opens the page in its own stack. */
export function webViewNavigateTo({ path, query, type }: Pick<NavRequest, "path" | "query" | "type">): void {
  const message = { msgType: "useCommonUtil", utilName: "handleOtherPage", data: { path, query, type } };
  // The container's bar takes its title from each message.
  webViewHost.post({ ...message, title: document.title });
}

/** Opens a page in the phone app, also where that shows this one in its web container. */
export function openInApp(request: Pick<NavRequest, "path" | "query">): void {
  if (webViewHost.isThere()) webViewNavigateTo(request);
  else goOtherPage(request);
}

/** What shows this web page: "miniprogram" or "app"; rejects when it is nobody. */
export async function getCurrentWebViewEnv(): Promise<string> {
  const environment = weChatEnvironment() ?? (webViewHost.isThere() ? "app" : undefined);
  if (!environment) throw new Failure("not inside another app");
  return environment;
}

/** Copies a text where the browser has no clipboard of its own. */
export const h5Copy = (content: string): boolean => Boolean(content) && copyByCommand(content);
