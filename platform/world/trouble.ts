import { slice } from "./slice";
import type { World } from "./world";

/** What goes wrong with an operation, so that the app can be tried on bad days. */
export interface Trouble {
  /** Name of the operation, its path or the last part of that; "*" for all. */
  operation: string;
  /** How many requests it strikes; one that a browser repeats by itself is still one. Without it, until called off. */
  times?: number;

  /** It hangs so long, and goes on as it would have. */
  delayMs?: number;
  refusal?: { msg?: string; errorCode?: number };
  status?: number;
  /** Sent as it is, in place of an envelope. */
  body?: unknown;
  /** The connection closes without an answer, and nothing was done. */
  noAnswer?: boolean;
  /** It was done, but the answer never arrives. */
  answerLost?: boolean;
}

/** The oldest first. */
export const troubles = slice<World, Set<Trouble>>(() => new Set());

export function callOffTrouble(world: World, operation?: string) {
  for (const trouble of troubles(world)) {
    if (!operation || trouble.operation === operation) troubles(world).delete(trouble);
  }
}

/** The trouble that strikes this request, counted down. */
export function nextTrouble(world: World, names: string[]): Trouble | undefined {
  const trouble = [...troubles(world)].find(
    ({ operation }) => operation === "*" || names.includes(operation),
  );
  if (trouble?.times !== undefined) {
    trouble.times -= 1;
    if (trouble.times <= 0) troubles(world).delete(trouble);
  }
  return trouble;
}
