import type { World } from "./world";

/** What goes wrong with an operation, so that the app can be tried on bad days. */
export interface Trouble {
  /** Name or path of the operation; "*" for all. */
  operation: string;
  /** How often it strikes; without it, until it is called off. */
  times?: number;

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

export function causeTrouble(world: World, trouble: Trouble) {
  world.troubles.push(trouble);
}

export function callOffTrouble(world: World, operation?: string) {
  world.troubles = operation ? world.troubles.filter((trouble) => trouble.operation !== operation) : [];
}

/** The trouble that strikes this call, counted down; the oldest one first. */
export function nextTrouble(world: World, names: string[]): Trouble | undefined {
  const trouble = world.troubles.find(({ operation }) => operation === "*" || names.includes(operation));
  if (trouble?.times !== undefined) {
    trouble.times -= 1;
    if (trouble.times <= 0) world.troubles = world.troubles.filter((one) => one !== trouble);
  }
  return trouble;
}
