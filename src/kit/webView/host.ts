import { GO_BACK, type PageRecord } from "./messages";

/** The phone app sets this in every web page: true if the app opened the page, false if a link in another page did. */
const openedByPhoneApp = () => (window as { openedByPhoneApp?: boolean }).openedByPhoneApp;

/**
 * Returns whether another website shows this page in a frame. That website could lay the app invisibly over its own
 * buttons, so that the engineer taps what they don't see.
 */
export function isFramedByOthers(): boolean {
  try {
    for (let frame: Window = window; frame !== frame.parent; frame = frame.parent) {
      if (frame.parent.location.origin !== location.origin) return true;
    }
    return false;
  } catch {
    // Browsers don't let a page read the address of another website.
    return true;
  }
}

/** The app around this one, if this one runs as a web page in another app's web view. */
export const webViewHost = {
  isThere: () => window.parent !== window || openedByPhoneApp() !== undefined,
  /** Returns whether the address of this page comes from the phone app, and not from a link in another web page. */
  hasOpenedThisPage: () => openedByPhoneApp() === true,
  /** Sends a message to the host. Any website can embed this page, so never send secrets. */
  post(record: PageRecord) {
    if (webViewHost.isThere()) window.parent.postMessage(record, "*");
  },
  /** Asks the host to close the page that contains the web view. */
  goBack: () => webViewHost.post(GO_BACK),
  /** Makes functions global, so that the host can call them by name. */
  offer(functions: Record<string, (text: string) => void>) {
    if (webViewHost.isThere()) Object.assign(window, functions);
  },
};
