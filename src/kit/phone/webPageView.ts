import { Toast } from "@capacitor/toast";
import { registerPlugin } from "@capacitor/core";
import { watch } from "vue";
import { addLayer } from "../layers";
import { messages } from "../messages";
import type { Phone, WebPageRight } from "./types";

type News =
  | { kind: "message"; origin: string; text: string }
  | { kind: "question"; question: number; right: WebPageRight; origin: string }
  | { kind: "link"; url: string; isTapped: boolean }
  | { kind: "history"; canGoBack: boolean }
  | { kind: "failed" }
  | { kind: "loaded" };

/** The app's own plug-in (see `tools/phone/plugins`). A page goes by the id that `open` gives. */
const views = registerPlugin<{
  closeAll(): Promise<void>;
  /** Deletes what web pages have stored on the phone, and the cache that they share with the app. */
  forget(): Promise<void>;
  open(page: { url: string; script: string }, listener: (news: News) => void): Promise<string>;
  /** Without a size the view hides. */
  place(place: { id: string; x?: number; y?: number; width?: number; height?: number }): Promise<void>;
  run(call: { id: string; script: string }): Promise<void>;
  goBack(page: { id: string }): Promise<void>;
  close(page: { id: string }): Promise<void>;
  answer(answer: { question: number; isAllowed: boolean }): Promise<void>;
}>("WebPages");

/**
 * Runs in every page before its own scripts. A page posts to its parent as it would in a frame; here it is its own
 * parent, and what it posts goes on to the app. The mark tells our own web build whether the app itself opened it,
 * and an empty record tells the app whose page shows now. On old phones a page's script may run first and replace
 * what is called here: strict, nobody reads its caller's text, in which the session stands.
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

/** The address is checked and the function called in one step, so no other page can come in between. */
const callScript = (name: string, text: string, origin?: string) => {
  const page = origin === undefined ? "true" : `location.origin === ${JSON.stringify(origin)}`;
  const [key, value] = [JSON.stringify(name), JSON.stringify(text)];
  return `if (${page} && typeof window[${key}] === "function") window[${key}](${value});`;
};

/** Pages can reach the way to the app by themselves and send any text. */
function readMessage(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

/** Browsers leave these signs as they are, but older iPhones take no address with them. */
const inPlainSigns = (part: string) => part.replace(/[{}|\\^`[\]]|%(?![\da-f]{2})/gi, encodeURIComponent);

function plainAddress(address: string): string {
  const url = new URL(address);
  url.search = inPlainSigns(url.search);
  url.hash = inPlainSigns(url.hash);
  return url.href;
}

/** "null" for a page that has none, as browsers say. */
function originOf(address: string): string {
  try {
    return new URL(address).origin;
  } catch {
    return "null";
  }
}

const EDGES = [0.02, 0.5, 0.98];

/** Where the element stands, as long as nothing of the app lies over it: no dialog, no mask, no other page. */
function freePlace(element: HTMLElement) {
  const { x, y, width, height } = element.getBoundingClientRect();
  const isFree = EDGES.every((right) =>
    EDGES.every((down) => {
      const above = document.elementFromPoint(x + width * right, y + height * down);
      return element.contains(above);
    }),
  );
  return isFree ? { x, y, width, height } : {};
}

/** A phone shows web pages in views of their own, which always lie above the app's view. */
export const showWebPageView: Phone["showWebPage"] = (element, page) => {
  const url = plainAddress(page.url);
  let canGoBack = false;

  function hear(news: News) {
    if (news.kind === "message") page.onMessage(readMessage(news.text), originOf(news.origin));
    else if (news.kind === "question") void decide(news);
    else if (news.kind === "link") page.onAppLink(news.url, news.isTapped);
    else if (news.kind === "history") canGoBack = news.canGoBack;
    else if (news.kind === "failed") page.onFailed();
    else page.onLoaded();
  }

  async function decide({ question, right, origin }: News & { kind: "question" }) {
    const isAllowed = await page.mayUse(right, originOf(origin));
    await views.answer({ question, isAllowed });
  }

  const opened = views.open({ url, script: startScript(url) }, hear);
  const tell = (use: (id: string) => Promise<void>) => void opened.then(use).catch(reportError);

  let place = "{}";
  const isShown = () => place !== "{}";
  function settle() {
    const free = freePlace(element);
    if (JSON.stringify(free) === place) return;
    place = JSON.stringify(free);
    tell((id) => views.place({ id, ...free }));
  }
  const settling = setInterval(settle, 100);
  settle();

  // The app's own words would stand behind the view.
  const stopTelling = watch(
    () => messages.toast,
    (text) => {
      if (text && isShown()) Toast.show({ text, position: "center" }).catch(reportError);
    },
  );
  // The phone's back key first leads back through the pages that were opened here.
  const removeLayer = addLayer(
    () => tell((id) => views.goBack({ id })),
    () => canGoBack && isShown(),
  );

  return {
    mayStayBlank: false,
    call: (name, text = "", origin) =>
      tell((id) => views.run({ id, script: callScript(name, text, origin) })),
    close() {
      clearInterval(settling);
      stopTelling();
      removeLayer();
      tell((id) => views.close({ id }));
    },
  };
};

/** Views of an earlier load of the app would lie above it for good. */
export const closeLeftViews = () => views.closeAll();

/** The platform's web pages keep the engineer's data too, where the app itself cannot reach it. */
export const forgetWebPages = () => views.forget();
