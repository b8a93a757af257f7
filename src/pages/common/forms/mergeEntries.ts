type Fields = Record<string, unknown>;

/** Fields that say which thing a record is about. Two records with different values here are never mixed. */
const IDENTITIES = ["id", "key", "uid", "productId", "orderNo", "code"];

const isRecord = (value: unknown): value is Fields =>
  typeof value === "object" && value !== null && !Array.isArray(value);

/** Servers send null, "" or an empty list for a value that is missing. */
const isBlank = (value: unknown) =>
  value == null || value === "" || (typeof value === "object" && !Object.keys(value).length);

function isSame(one: unknown, other: unknown): boolean {
  if (isBlank(one) || isBlank(other)) return isBlank(one) && isBlank(other);
  // Servers send numbers as text too.
  if (typeof one !== "object" || typeof other !== "object") return String(one) === String(other);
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

/** The rows of a list by their identity. A row that was just added has none yet, and is found by its content. */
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
 * Merges what the engineer entered (`own`) into what the servers have now (`theirs`). `base` is what the servers had
 * when it was entered: a value that they have changed since then keeps theirs, all others keep the engineer's. Records
 * are merged field by field, and lists row by row where their rows can be told apart.
 */
export function mergeEntry(base: unknown, own: unknown, theirs: unknown): unknown {
  if (JSON.stringify(base) === JSON.stringify(theirs)) return own;
  // A field that this version of the app has added.
  if (base === undefined && own === undefined) return theirs;
  if (isRecord(own) && isRecord(theirs)) {
    if (isOther(own, theirs)) return isOther(own, base) && !isOther(base, theirs) ? own : theirs;
    return mergeFields(isRecord(base) ? base : {}, own, theirs);
  }
  if (isSame(base, theirs)) return own;
  return Array.isArray(own) && Array.isArray(theirs) ? mergeRows(base, own, theirs) : theirs;
}
