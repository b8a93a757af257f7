import { createApp, type Component } from "vue";
import { cancelled } from "./failure";

/**
 * How long taps are ignored: as long as a closing layer fades out. The second tap of a double tap comes within that
 * time.
 */
const IGNORE_TAPS_MS = 300;
let timer: ReturnType<typeof setTimeout> | undefined;

/**
 * Ignores taps for a moment. Call it when a page or layer opens or closes, so that the second tap of a double tap does
 * not hit what has just appeared under the finger.
 */
export function ignoreTapsBriefly() {
  const app = document.getElementById("app");
  if (!app) return;
  clearTimeout(timer);
  app.style.pointerEvents = "none";
  timer = setTimeout(() => (app.style.pointerEvents = ""), IGNORE_TAPS_MS);
}

/**
 * Open layers above the pages, such as dialogs, lowest first. Going back closes the top one before it leaves a page.
 */
const layers: { close(): void; isInSight(): boolean }[] = [];

const openListeners = new Set<() => void>();
/** Calls `listener` whenever a layer opens above the pages. */
export const onLayerOpened = (listener: () => void) => void openListeners.add(listener);

/**
 * Registers an open layer, so that going back closes it by `close`, but only while `isInSight` returns true. Returns
 * the function that unregisters it.
 */
export function addLayer(close: () => void, isInSight = () => true): () => void {
  const layer = { close, isInSight };
  layers.push(layer);
  for (const listener of openListeners) listener();
  return () => {
    const index = layers.indexOf(layer);
    if (index < 0) return;
    layers.splice(index, 1);
    ignoreTapsBriefly();
  };
}

/** Closes the top visible layer. Returns false if there is none. */
export function closeTopLayer(): boolean {
  const layer = layers.filter(({ isInSight }) => isInSight()).at(-1);
  layer?.close();
  return layer !== undefined;
}

/**
 * Shows a component over the whole app. Resolves with the value of its event `done`; rejects after its event `cancel`
 * or if the engineer goes back. For tools with a screen of their own, such as the scanner, which no page has to
 * include.
 */
export function askWithLayer<Answer>(
  call: string,
  component: Component,
  props: object = {},
): Promise<Answer> {
  return new Promise((resolve, reject) => {
    const place = document.createElement("div");
    const close = () => {
      removeLayer();
      layer.unmount();
      place.remove();
    };
    const cancel = () => {
      close();
      reject(cancelled(call));
    };
    const done = (answer: Answer) => {
      close();
      resolve(answer);
    };
    const removeLayer = addLayer(cancel);
    const layer = createApp(component, { ...props, onDone: done, onCancel: cancel });
    (document.getElementById("app") ?? document.body).append(place);
    layer.mount(place);
  });
}
