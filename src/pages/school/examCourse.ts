import type { NumberLike } from "@/apis/types";

const SEVERAL_ANSWERS = 2;

/** The answer once an option has been tapped: the keys in the order of the taps. */
export function handleAnswer(type: NumberLike, answer: string, key: string): string {
  if (Number(type) !== SEVERAL_ANSWERS) return key;
  return answer.includes(key) ? answer.replace(key, "") : answer + key;
}

/** Hours, minutes and seconds, each of two digits at least. */
export const getLastTimeFormat = (seconds: number): string[] =>
  [seconds / 3600, (seconds % 3600) / 60, seconds % 60].map((part) =>
    String(Math.floor(part)).padStart(2, "0"),
  );
