import type { NameByCode } from "@/apis/records/common";

export type Key = string | number;

export interface Option {
  key: Key;
  name: string;
  /** Address of a picture, shown in short lists. */
  picture?: string;
}

/** Choices as the servers send them: names by code, a list of names, or a list of records; null if there are none. */
export type Options = NameByCode | readonly string[] | readonly Option[] | null;

export function optionsOf(options?: Options): Option[] {
  if (!Array.isArray(options)) return Object.entries(options ?? {}).map(([key, name]) => ({ key, name }));
  return options.map((option: string | Option) =>
    typeof option === "string" ? { key: option, name: option } : option,
  );
}

/** Compares two keys. The servers send them as numbers or as text. */
export const isSameKey = (one: Key, other: Key) => String(one) === String(other);

/** Returns whether a saved choice is still offered. True while the options have not loaded (undefined). */
export const isOffered = (key: Key, options?: Options) =>
  options === undefined || optionsOf(options).some((option) => isSameKey(option.key, key));
