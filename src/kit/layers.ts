import { createApp, type Component } from "vue";
import { cancelled } from "./failure";

/** As long as a closing layer fades; the second tap of a double tap comes within that time. */
const REST_MS = 300;
let waking: ReturnType<typeof setTimeout> | undefined;

/**
 * The second tap of a double tap is meant neither for what has just appeared under the finger nor for what a closed
 * layer has set free.
 */
export function restFromTaps() {
  const app = document.getElementById("app");
  if (!app) return;
  clearTimeout(waking);
  app.style.pointerEvents = "none";
  waking = setTimeout(() => (app.style.pointerEvents = ""), REST_MS);
}

/** What lies above the pages, lowest first. The way back closes the upper one before any page is asked. */
const layers: { close(): void; isInSight(): boolean }[] = [];

const openListeners = new Set<() => void>();
/** Reports that a layer has opened above the pages. */
export const onLayerOpened = (listener: () => void) => void openListeners.add(listener);

/** Returns the function that takes the layer off the list. */
export function addLayer(close: () => void, isInSight = () => true): () => void {
  const layer = { close, isInSight };
  layers.push(layer);
  for (const listener of openListeners) listener();
  return () => {
    const index = layers.indexOf(layer);
    if (index < 0) return;
    layers.splice(index, 1);
    restFromTaps();
  };
}

/** True when there was one to close. */
export function closeTopLayer(): boolean {
  const layer = layers.filter(({ isInSight }) => isInSight()).at(-1);
  layer?.close();
  return layer !== undefined;
}

/**
 * Shows a component over the whole app until it emits `done` with its answer or `cancel`.
 * For the rare tools that bring their own screen, so that no page has to hold them.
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
