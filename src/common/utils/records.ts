type PlainRecord = Record<string, unknown>;

export const isPlainRecord = (value: unknown): value is PlainRecord =>
  Object.prototype.toString.call(value) === "[object Object]";

/** Whether a value is falsy (also 0 and false), or a list or record without entries. */
export function isEmpty(value: unknown): boolean {
  if (!value) return true;
  if (Array.isArray(value)) return value.length === 0;
  return isPlainRecord(value) && Object.keys(value).length === 0;
}

/** Copies a value through JSON, which drops undefined fields. An empty value is returned itself. */
export function deepCopy<T>(value: T): T {
  const copied = (Array.isArray(value) || isPlainRecord(value)) && !isEmpty(value);
  return copied ? JSON.parse(JSON.stringify(value)) : value;
}

/** Compares two values as JSON, in which phones store them: a field that is undefined counts as missing. */
export const hasSameJson = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

/** Returns the name of a value's constructor, such as "Object" or "Array". */
export function getType(value: unknown): string {
  return value == null ? "" : (value.constructor?.name ?? "Object");
}

export function invertObject(record: Record<string, string | number>): Record<string, string> {
  return Object.fromEntries(Object.entries(record).map(([key, value]) => [value, key]));
}

const isObject = (value: unknown): value is object => typeof value === "object" && value !== null;

/** Compares two values deeply and without converting types. */
export function isObjectValueEqual(a: unknown, b: unknown): boolean {
  if (a === b) return true;
  if (!isObject(a) || !isObject(b)) return false;
  const keys = Object.keys(a);
  return (
    keys.length === Object.keys(b).length &&
    keys.every(
      (key) => Object.hasOwn(b, key) && isObjectValueEqual((a as PlainRecord)[key], (b as PlainRecord)[key]),
    )
  );
}

/** Returns a function that reads a path such as "order.user.name", or undefined if the text is no path. */
export function parsePath(path: string): ((record: unknown) => unknown) | undefined {
  if (/[^\w.$]/.test(path)) return undefined;
  const steps = path.split(".");
  return (record) => steps.reduce<unknown>((value, step) => (value as PlainRecord | null)?.[step], record);
}

export function objectToStringFun(record: unknown): string {
  return JSON.stringify(record, null, "\t").replace(/\n/g, "\r\n");
}

export const getBackgroundImageByImage = (image?: string) => (image ? `background-image:url(${image})` : "");
