import { setAppInFront } from "./pages/stack";

type AppHook = () => unknown;
const hooks = {
  launch: [] as AppHook[],
  show: [] as AppHook[],
  hide: [] as AppHook[],
  unload: [] as AppHook[],
};

const add = (name: keyof typeof hooks) => (hook: AppHook) => void hooks[name].push(hook);
const run = (name: keyof typeof hooks) => hooks[name].forEach((hook) => hook());

export const onAppLaunch = add("launch");
export const onAppShow = add("show");
export const onAppHide = add("hide");
export const onAppUnload = add("unload");

/** Runs the app's show or hide hooks and those of the current page. Call it when the app becomes visible or hidden. */
export function setAppVisible(isVisible: boolean) {
  run(isVisible ? "show" : "hide");
  setAppInFront(isVisible);
}

/**
 * Runs the launch and show hooks of the app. Call it once, after setting the hooks and before opening the first page.
 */
export function launchApp() {
  run("launch");
  run("show");
  document.addEventListener("visibilitychange", () => setAppVisible(document.visibilityState === "visible"));
  window.addEventListener("pagehide", () => run("unload"));
  // iPhones apply the `:active` style only if the document has a touch listener.
  document.addEventListener("touchstart", () => {}, { passive: true });
}
