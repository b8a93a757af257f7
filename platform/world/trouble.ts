import { slice } from "./slice";
import type { World } from "./world";

/** A simulated failure of an operation, to test how the app reacts. */
export interface Trouble {
  /** Name of the operation, its path, or the last part of the path; "*" for all operations. */
  operation: string;
  /**
   * How many requests fail; a browser's automatic repeat is not counted. If undefined, requests fail until the
   * trouble is called off.
   */
  times?: number;

  /** Delays the request. It is then processed as usual, unless other fields make it fail. */
  delayMs?: number;
  refusal?: { msg?: string; errorCode?: number };
  status?: number;
  /** The whole answer, sent as it is instead of the usual record with `success`, `msg` and `data`. */
  body?: unknown;
  /** Closes the connection without an answer; nothing is processed. */
  noAnswer?: boolean;
  /** Processes the request, but the answer never arrives. */
  answerLost?: boolean;
}

/** The failures that are simulated at present, oldest first. */
export const troubles = slice<World, Set<Trouble>>(() => new Set());

export function callOffTrouble(world: World, operation?: string) {
  for (const trouble of troubles(world)) {
    if (!operation || trouble.operation === operation) troubles(world).delete(trouble);
  }
}

/** Returns the trouble for this request, if any, and reduces its `times`. */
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
