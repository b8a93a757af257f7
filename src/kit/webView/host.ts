import { GO_BACK, isRecord, type PageRecord } from "./messages";

/** The app that shows this one as a web page in its web view, when there is one. */
export const webViewHost = {
  isThere: () => window.parent !== window,
  /** The phone serves its app from a host of its own, a name that no web site can have. */
  isPhoneApp: () => /^(https?|capacitor):\/\/localhost$/.test(location.ancestorOrigins?.[0] ?? ""),
  /** The host's origin differs from phone to phone, so a record must hold nothing secret. */
  post(record: PageRecord) {
    if (webViewHost.isThere()) window.parent.postMessage(record, "*");
  },
  /** Asks the host to leave the page on which its web view lies. */
  goBack: () => webViewHost.post(GO_BACK),
  /** Functions that the host calls by name; only these. */
  offer(functions: Record<string, (text: string) => void>) {
    if (!webViewHost.isThere()) return;
    Object.assign(window, functions);
    window.addEventListener("message", ({ source, data }) => {
      if (source !== window.parent || !isRecord(data)) return;
      const name = String(data.callFunction);
      if (Object.hasOwn(functions, name)) functions[name]?.(String(data.text));
    });
  },
};
