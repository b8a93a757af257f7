import { getCurrentScope, onScopeDispose } from "vue";
import type { OpenPage } from "./pages/types";

/** The arguments of each event by its name. The app adds its events to this interface in src/events.ts. */
export interface AppEvents {
  /** Android has closed the app while the camera was open on `page`, and has now started the app again. */
  closedByCamera: [page: Pick<OpenPage, "route" | "options">];
}

type Name = keyof AppEvents;
type Listener<N extends Name> = (...args: AppEvents[N]) => unknown;

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- one map for events with different arguments
const listeners = new Map<Name, Set<(...args: any[]) => unknown>>();

function on<N extends Name>(name: N, listener: Listener<N>): () => void {
  const set = listeners.get(name) ?? new Set();
  listeners.set(name, set.add(listener));
  const stop = () => void set.delete(listener);
  if (getCurrentScope()) onScopeDispose(stop);
  return stop;
}

/** The app's event bus. A listener that a component adds is removed with the component. */
export const events = {
  on,
  emit<N extends Name>(name: N, ...args: AppEvents[N]) {
    for (const listener of [...(listeners.get(name) ?? [])]) {
      try {
        listener(...args);
      } catch (error) {
        reportError(error);
      }
    }
  },
};
