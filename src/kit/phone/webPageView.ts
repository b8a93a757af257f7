import { Toast } from "@capacitor/toast";
import { registerPlugin } from "@capacitor/core";
import { watch } from "vue";
import { addLayer } from "../layers";
import { messages } from "../messages";
import { pluginListener, type PluginListener } from "./native";
import { escapeAddress } from "./openAddress";
import type { Phone, WebPageRight } from "./types";

type ViewEvent =
  | { kind: "message"; origin: string; text: string }
  | { kind: "question"; question: number; right: WebPageRight; origin: string }
  | { kind: "link"; url: string; isTapped: boolean }
  | { kind: "history"; canGoBack: boolean }
  | { kind: "failed" }
  | { kind: "loaded" };

/** The app's own plug-in (see `tools/phone/plugins`). `open` returns the id of the page's view. */
const views = registerPlugin<{
  closeAll(): Promise<void>;
  /** Deletes what web pages and the app have stored on the phone, and the cache that they share. */
  forget(): Promise<void>;
  /** Deletes the cookies and the local storage of a website. Its databases stay, because they hold unsent forms. */
  signOut(website: { url: string }): Promise<void>;
  open(page: { url: string; script: string }, listener: PluginListener<ViewEvent>): Promise<string>;
  /** Sets position and size of a web page's view. Without a size the view is hidden. */
  place(place: { id: string; x?: number; y?: number; width?: number; height?: number }): Promise<void>;
  run(call: { id: string; script: string }): Promise<void>;
  goBack(page: { id: string }): Promise<void>;
  close(page: { id: string }): Promise<void>;
  answer(answer: { question: number; isAllowed: boolean }): Promise<void>;
}>("WebPages");

/**
 * Returns the script that runs in every web page before the page's own scripts.
 * - It forwards to the app what the page posts to its parent. Without an iframe the page is its own parent.
 * - `openedByPhoneApp` shows the app's own web build whether the app has opened this address itself.
 * - The empty messages show the app the origin of the current page.
 * - Strict mode protects the address, which contains the session: on old phones a script of the page may run first and
 *   replace the functions called here, and could otherwise read the code of their caller.
 */
export const startScript = (url: string) => `(function () {
  "use strict";
  if (window !== window.top) return;
  window.openedByPhoneApp = location.href === ${JSON.stringify(url)};
  function post(record) {
    var host = window.appHost || window.webkit.messageHandlers.appHost;
    host.postMessage(JSON.stringify(record));
  }
  window.addEventListener("message", function (event) {
    if (event.source === window && typeof event.data === "object") post(event.data);
  });
  window.addEventListener("pageshow", function () { post({}); });
  post({});
})();`;

/**
 * Returns a script that calls a function of the page. It checks the origin itself, as the page may change at any time.
 */
const callScript = (name: string, text: string, origin?: string) => {
  const page = origin === undefined ? "true" : `location.origin === ${JSON.stringify(origin)}`;
  const [key, value] = [JSON.stringify(name), JSON.stringify(text)];
  return `if (${page} && typeof window[${key}] === "function") window[${key}](${value});`;
};

/** Parses a message of a web page. Any text can arrive here, because web pages can also post to the app directly. */
function readMessage(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

/** Returns the origin of an address; "null" if it has none, as in browsers. */
function originOf(address: string): string {
  try {
    return new URL(address).origin;
  } catch {
    return "null";
  }
}

const CHECKED_POINTS = [0.02, 0.5, 0.98];

/** Returns the element's position and size; empty if a dialog, mask or page of the app covers part of the element. */
function uncoveredPlace(element: HTMLElement) {
  const { x, y, width, height } = element.getBoundingClientRect();
  const isFree = CHECKED_POINTS.every((right) =>
    CHECKED_POINTS.every((down) => {
      const above = document.elementFromPoint(x + width * right, y + height * down);
      return element.contains(above);
    }),
  );
  return isFree ? { x, y, width, height } : {};
}

/** Shows a web page in a view of its own. The view is always above the app, so it is hidden while the app covers it. */
export const showWebPageView: Phone["showWebPage"] = (element, page) => {
  const url = escapeAddress(page.url);
  let canGoBack = false;

  function receive(event: ViewEvent) {
    if (event.kind === "message") page.onMessage(readMessage(event.text), originOf(event.origin));
    else if (event.kind === "question") void decide(event);
    else if (event.kind === "link") page.onAppLink(event.url, event.isTapped);
    else if (event.kind === "history") canGoBack = event.canGoBack;
    else if (event.kind === "failed") page.onFailed();
    else page.onLoaded();
  }

  async function decide({ question, right, origin }: ViewEvent & { kind: "question" }) {
    const isAllowed = await page.mayUse(right, originOf(origin));
    await views.answer({ question, isAllowed });
  }

  const viewId = views.open({ url, script: startScript(url) }, pluginListener(receive, page.onFailed));
  const withView = (use: (id: string) => Promise<void>) => void viewId.then(use).catch(reportError);

  let place = "{}";
  const isShown = () => place !== "{}";
  function updatePlace() {
    const free = uncoveredPlace(element);
    if (JSON.stringify(free) === place) return;
    place = JSON.stringify(free);
    withView((id) => views.place({ id, ...free }));
  }
  const placeTimer = setInterval(updatePlace, 100);
  updatePlace();

  // Show toasts by the phone, because the view would cover those of the app.
  const stopToasts = watch(
    () => messages.toast,
    (text) => {
      if (text && isShown()) Toast.show({ text, position: "center" }).catch(reportError);
    },
  );
  // The phone's back key first goes back through the pages that were opened in the view.
  const removeLayer = addLayer({
    close: () => withView((id) => views.goBack({ id })),
    isInSight: () => canGoBack && isShown(),
  });

  return {
    mayStayBlank: false,
    call: (name, text = "", origin) =>
      withView((id) => views.run({ id, script: callScript(name, text, origin) })),
    close() {
      clearInterval(placeTimer);
      stopToasts();
      removeLayer();
      withView((id) => views.close({ id }));
    },
  };
};

/** Closes views that were open before a reload, which would otherwise cover the app forever. */
export const closeLeftoverViews = () => views.closeAll();

export const signOutOfWebsite: Phone["signOutOfWebsite"] = (url) => views.signOut({ url });

/**
 * Deletes what web pages have stored, and with it the app's own data. The platform's pages store data of the engineer that
 * the app cannot delete itself.
 */
export const clearWebPageData = () => views.forget();
