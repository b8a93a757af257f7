import { createApp, type Component } from "vue";
import { cancelled } from "./failure";
import { nextPaint, pause } from "./timing";

/**
 * How long taps are ignored: as long as a closing layer fades out. The second tap of a double tap comes within that
 * time.
 */
const IGNORE_TAPS_MS = 300;
let calls = 0;

/**
 * Ignores taps for a moment. Call it when a page or layer opens or closes, so that the second tap of a double tap does
 * not hit what has just appeared under the finger. The time begins when the change is on the screen: slow phones may need
 * longer than that to draw it.
 */
export async function ignoreTapsBriefly() {
  const app = document.getElementById("app");
  if (!app) return;
  calls += 1;
  const call = calls;
  app.style.pointerEvents = "none";
  await nextPaint();
  await pause(IGNORE_TAPS_MS);
  if (call === calls) app.style.pointerEvents = "";
}

/** Something open above the pages, such as a dialog. */
interface Layer {
  /** Called when the engineer goes back. */
  close(): void;
  /** While this returns false, going back leaves the layer open. */
  isInSight?(): boolean;
  /** Set for a layer that would hide the next page. It is closed when a page opens. */
  coversPages?: boolean;
}

/** The open layers, lowest first. Going back closes the top one before it leaves a page. */
const layers: Layer[] = [];

const openListeners = new Set<() => void>();
/** Calls `listener` whenever a layer opens above the pages. */
export const onLayerOpened = (listener: () => void) => void openListeners.add(listener);

/** Registers an open layer. Returns the function that unregisters it. */
export function addLayer(layer: Layer): () => void {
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
  const layer = layers.filter(({ isInSight }) => isInSight?.() ?? true).at(-1);
  layer?.close();
  return layer !== undefined;
}

/** Closes the layers that would hide a page, such as enlarged pictures. Call it when a page opens. */
export function uncoverPages() {
  for (const { close } of layers.filter(({ coversPages }) => coversPages)) close();
}

/**
 * Shows a component over the whole app. Resolves with the value of its event `done`; rejects after its event `cancel`,
 * if the engineer goes back, or if a page opens. For tools with a screen of their own, such as the scanner, which no
 * page has to include.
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
    const removeLayer = addLayer({ close: cancel, coversPages: true });
    const layer = createApp(component, { ...props, onDone: done, onCancel: cancel });
    (document.getElementById("app") ?? document.body).append(place);
    layer.mount(place);
  });
}
