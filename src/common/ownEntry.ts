/**
 * Returns the entry of a record with this key, if there is one. Use it for keys that a link could name: with a plain
 * lookup, "constructor" finds a function.
 */
export const ownEntry = <Value>(record: Record<string, Value> | undefined, key: string): Value | undefined =>
  record && Object.hasOwn(record, key) ? record[key] : undefined;
