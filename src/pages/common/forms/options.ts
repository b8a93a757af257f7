import type { NameByCode } from "@/apis/records/common";

export type Key = string | number;

export interface Option {
  key: Key;
  name: string;
  /** Its address; shown in short lists. */
  picture?: string;
}

/** The forms in which the servers send choices: names by code, bare names, or records; none may come as null. */
export type Options = NameByCode | readonly string[] | readonly Option[] | null;

export function optionsOf(options?: Options): Option[] {
  if (!Array.isArray(options)) return Object.entries(options ?? {}).map(([key, name]) => ({ key, name }));
  return options.map((option: string | Option) =>
    typeof option === "string" ? { key: option, name: option } : option,
  );
}

/** The servers send a key as a number or as its text. */
export const isSameKey = (one: Key, other: Key) => String(one) === String(other);

/** Whether a saved choice can still be made. Options that have not loaded yet (undefined) rule nothing out. */
export const isOffered = (key: Key, options?: Options) =>
  options === undefined || optionsOf(options).some((option) => isSameKey(option.key, key));
