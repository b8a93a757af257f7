import { getObject, textToCompare } from "@/common/utils/files";

type Fields = Record<string, unknown>;

/** Fields that identify a record. Two records with different values here are never merged. */
const IDENTITIES = ["id", "key", "uid", "productId", "orderNo", "code", "serial", "phenomenonId"];

const isRecord = (value: unknown): value is Fields =>
  typeof value === "object" && value !== null && !Array.isArray(value);

/** Servers send null, "" or an empty list for a value that is missing. */
const isBlank = (value: unknown) =>
  value == null || value === "" || (typeof value === "object" && !Object.keys(value).length);

/** Returns a text without the signatures of file addresses, also in a record as JSON, or a number as text. */
const plainText = (value: unknown) => textToCompare(getObject(String(value)));

function isSame(one: unknown, other: unknown): boolean {
  if (isBlank(one) || isBlank(other)) return isBlank(one) && isBlank(other);
  // Servers sometimes send numbers as text, and may sign the address of the same picture anew each time.
  if (typeof one !== "object" || typeof other !== "object") return plainText(one) === plainText(other);
  return Object.keys({ ...one, ...other }).every((key) =>
    isSame((one as Fields)[key], (other as Fields)[key]),
  );
}

function identityOf(value: unknown): string | undefined {
  if (!isRecord(value)) return undefined;
  const field = IDENTITIES.find((name) => !isBlank(value[name]));
  return field && `${field}: ${String(value[field])}`;
}

function isOther(one: unknown, other: unknown): boolean {
  const [first, second] = [identityOf(one), identityOf(other)];
  return first !== undefined && second !== undefined && first !== second;
}

function mergeFields(base: Fields, own: Fields, theirs: Fields): Fields {
  const merged = Object.keys({ ...theirs, ...own }).map((name) => [
    name,
    mergeEntry(base[name], own[name], theirs[name]),
  ]);
  return Object.fromEntries(merged.filter(([, value]) => value !== undefined));
}

/**
 * Returns the rows of a list by their identity. Rows that were just added have none yet and are found by their
 * content.
 */
const rowsOf = (list: unknown) =>
  new Map(
    (Array.isArray(list) ? list : []).map((row) => [identityOf(row) ?? JSON.stringify(row), row as unknown]),
  );

function mergeRows(base: unknown, own: unknown[], theirs: unknown[]): unknown[] {
  const [before, mine, now] = [rowsOf(base), rowsOf(own), rowsOf(theirs)];
  const canBeMatched = mine.size === own.length && now.size === theirs.length;
  if (!canBeMatched || ![...own, ...theirs].some(identityOf)) return theirs;
  return [...new Set([...now.keys(), ...mine.keys()])]
    .map((key) => mergeEntry(before.get(key), mine.get(key), now.get(key)))
    .filter((row) => row !== undefined);
}

/**
 * Merges what the engineer entered (`own`) into the servers' current value (`theirs`). `base` is the servers' value
 * at the time of the entry: if it has changed since, `theirs` is kept, otherwise `own`. Records are merged field by
 * field, and lists row by row if their rows can be identified.
 */
export function mergeEntry(base: unknown, own: unknown, theirs: unknown): unknown {
  if (JSON.stringify(base) === JSON.stringify(theirs)) return own;
  // This field or row was added after the engineer filled in the form, by an app update or by the servers, so there is
  // no entry to keep.
  if (base === undefined && own === undefined) return theirs;
  if (isRecord(own) && isRecord(theirs)) {
    if (isOther(own, theirs)) return isOther(own, base) && !isOther(base, theirs) ? own : theirs;
    return mergeFields(isRecord(base) ? base : {}, own, theirs);
  }
  if (isSame(base, theirs)) return isSame(own, base) ? theirs : own;
  return Array.isArray(own) && Array.isArray(theirs) ? mergeRows(base, own, theirs) : theirs;
}
