import { GO_BACK, type PageRecord } from "./messages";

/** Set by the phone app in every page that it shows: true in those that it has opened itself. */
const openedByPhoneApp = () => (window as { openedByPhoneApp?: boolean }).openedByPhoneApp;

/** The app that shows this one as a web page in its web view, when there is one. */
export const webViewHost = {
  isThere: () => window.parent !== window || openedByPhoneApp() !== undefined,
  /** Only then does the page's address come from the phone app and not from a link in some other page. */
  hasOpenedThisPage: () => openedByPhoneApp() === true,
  /** Anybody may stand around this page, so a record must hold nothing secret. */
  post(record: PageRecord) {
    if (webViewHost.isThere()) window.parent.postMessage(record, "*");
  },
  /** Asks the host to leave the page on which its web view lies. */
  goBack: () => webViewHost.post(GO_BACK),
  /** Functions that the host calls by name. */
  offer(functions: Record<string, (text: string) => void>) {
    if (webViewHost.isThere()) Object.assign(window, functions);
  },
};
