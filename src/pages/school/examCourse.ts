import type { NumberLike } from "@/apis/types";

const SEVERAL_ANSWERS = 2;

/**
 * Returns the answer after a tap on the option `key`. If several can be chosen, they are in the order of the taps, and
 * a second tap removes an option.
 */
export function handleAnswer(type: NumberLike, answer: string, key: string): string {
  if (Number(type) !== SEVERAL_ANSWERS) return key;
  return answer.includes(key) ? answer.replace(key, "") : answer + key;
}

/** Returns hours, minutes and seconds with at least two digits each. */
export const getLastTimeFormat = (seconds: number): string[] =>
  [seconds / 3600, (seconds % 3600) / 60, seconds % 60].map((part) =>
    String(Math.floor(part)).padStart(2, "0"),
  );
