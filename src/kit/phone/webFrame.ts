import type { Phone } from "./types";

/** What pages do, except replacing the app by themselves. */
const RIGHTS = [
  "allow-scripts",
  "allow-same-origin",
  "allow-forms",
  "allow-modals",
  "allow-downloads",
  "allow-popups",
  "allow-popups-to-escape-sandbox",
  "allow-top-navigation-to-custom-protocols",
].join(" ");

/** The browser would ask for a stranger in the app's name, so only pages of the app's own origin get these. */
const PERMISSIONS = "camera 'self'; microphone 'self'; geolocation 'self'; clipboard-write; fullscreen";

/** A browser shows web pages in a frame; the app reaches into those of its own origin only. */
export const showWebFrame: Phone["showWebPage"] = (element, { url, onMessage, onLoaded, onFailed }) => {
  const frame = document.createElement("iframe");
  // A frame also loads the browser's error page, and does not say so.
  const onload = () => (navigator.onLine ? onLoaded() : onFailed());
  Object.assign(frame, { title: "网页", allow: PERMISSIONS, onload });
  frame.setAttribute("sandbox", RIGHTS);
  frame.src = url;
  element.append(frame);

  function receive({ source, origin, data }: MessageEvent) {
    if (source && source === frame.contentWindow) onMessage(data, origin);
  }
  window.addEventListener("message", receive);

  return {
    mayStayBlank: new URL(url).origin !== location.origin,
    call(name, text = "", origin = location.origin) {
      if (!frame.contentDocument || origin !== location.origin) return;
      const page = frame.contentWindow as unknown as Record<string, ((text: string) => void) | undefined>;
      try {
        page[name]?.(text);
      } catch (error) {
        console.warn(`${name} of the web page:`, error);
      }
    },
    close() {
      window.removeEventListener("message", receive);
      frame.remove();
    },
  };
};
