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

/** The app comes to the front, or leaves it. */
export function turnApp(inFront: boolean) {
  run(inFront ? "show" : "hide");
  setAppInFront(inFront);
}

/** Begins the app's life; call it once, after the hooks are set and before the first page opens. */
export function launchApp() {
  run("launch");
  run("show");
  document.addEventListener("visibilitychange", () => turnApp(document.visibilityState === "visible"));
  window.addEventListener("pagehide", () => run("unload"));
  // iPhones show a pressed button as such only where somebody listens for touches.
  document.addEventListener("touchstart", () => {}, { passive: true });
}
