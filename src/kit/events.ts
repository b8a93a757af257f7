import { getCurrentScope, onScopeDispose } from "vue";

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- each event has its own arguments
type Listener = (...args: any[]) => void;

const listeners = new Map<string, Set<Listener>>();

function on(name: string, listener: Listener): () => void {
  const set = listeners.get(name) ?? new Set();
  listeners.set(name, set.add(listener));
  const stop = () => void set.delete(listener);
  if (getCurrentScope()) onScopeDispose(stop);
  return stop;
}

/** The app's one event bus. A listener set in a component goes away with it. */
export const events = {
  on,
  once(name: string, listener: Listener): () => void {
    const stop = on(name, (...args) => {
      stop();
      listener(...args);
    });
    return stop;
  },
  off: (name: string, listener: Listener) => void listeners.get(name)?.delete(listener),
  emit(name: string, ...args: unknown[]) {
    for (const listener of [...(listeners.get(name) ?? [])]) {
      try {
        listener(...args);
      } catch (error) {
        reportError(error);
      }
    }
  },
};
