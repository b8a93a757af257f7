import { getCurrentScope, onScopeDispose } from "vue";

/** The arguments of each event by its name. The app declares its own here, see src/events.ts. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- the kit itself raises none
export interface AppEvents {}

type Name = keyof AppEvents;
type Listener<N extends Name> = (...about: AppEvents[N]) => unknown;

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- one map for events with different arguments
const listeners = new Map<Name, Set<(...about: any[]) => unknown>>();

function on<N extends Name>(name: N, listener: Listener<N>): () => void {
  const set = listeners.get(name) ?? new Set();
  listeners.set(name, set.add(listener));
  const stop = () => void set.delete(listener);
  if (getCurrentScope()) onScopeDispose(stop);
  return stop;
}

/** The app's one event bus. A listener set in a component goes away with it. */
export const events = {
  on,
  emit<N extends Name>(name: N, ...about: AppEvents[N]) {
    for (const listener of [...(listeners.get(name) ?? [])]) {
      try {
        listener(...about);
      } catch (error) {
        reportError(error);
      }
    }
  },
};
