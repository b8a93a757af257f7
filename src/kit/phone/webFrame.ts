import type { Phone } from "./types";

/** Rights of the sandboxed iframe: everything that web pages normally do, except replacing the app in its window. */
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

/** Permissions of the iframe. Most are only for the app's own origin, because the browser asks in the app's name. */
const PERMISSIONS = "camera 'self'; microphone 'self'; geolocation 'self'; clipboard-write; fullscreen";

/** Shows a web page in an iframe. The app can only call functions of pages from its own origin. */
export const showWebFrame: Phone["showWebPage"] = (element, { url, onMessage, onLoaded, onFailed }) => {
  const frame = document.createElement("iframe");
  // `load` is also raised for the browser's error page, so check the connection.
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
