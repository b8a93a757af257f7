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
  /** Delays the request until the trouble is called off. */
  held?: boolean;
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

/** The requests that a trouble holds back, as functions that let them go on. */
const heldBack = slice<Trouble, (() => void)[]>(() => []);

export const holdBack = (trouble: Trouble) =>
  new Promise<void>((letGo) => void heldBack(trouble).push(letGo));

export function callOffTrouble(world: World, operation?: string) {
  for (const trouble of troubles(world)) {
    if (operation && trouble.operation !== operation) continue;
    troubles(world).delete(trouble);
    for (const letGo of heldBack(trouble)) letGo();
  }
}

/** Returns the trouble for this request, if any, and reduces its `times`. */
export function nextTrouble(world: World, names: string[]): Trouble | undefined {
  const trouble = [...troubles(world)].find(
    ({ operation, times }) => times !== 0 && (operation === "*" || names.includes(operation)),
  );
  if (trouble?.times !== undefined) {
    trouble.times -= 1;
    // A trouble that holds requests back stays until it is called off.
    if (trouble.times <= 0 && !trouble.held) troubles(world).delete(trouble);
  }
  return trouble;
}
