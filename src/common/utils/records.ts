type PlainRecord = Record<string, unknown>;

export const isPlainRecord = (value: unknown): value is PlainRecord =>
  Object.prototype.toString.call(value) === "[object Object]";

/** True for every falsy value, 0 and false included, and for a list or record without entries. */
export function isEmpty(value: unknown): boolean {
  if (!value) return true;
  if (Array.isArray(value)) return value.length === 0;
  return isPlainRecord(value) && Object.keys(value).length === 0;
}

/** A copy through JSON text: fields without a value go, dates become texts. What is empty stays itself. */
export function deepCopy<T>(value: T): T {
  const copied = (Array.isArray(value) || isPlainRecord(value)) && !isEmpty(value);
  return copied ? JSON.parse(JSON.stringify(value)) : value;
}

/** The name of the value's constructor: "Object", "Array", ... */
export function getType(value: unknown): string {
  return value == null ? "" : (value.constructor?.name ?? "Object");
}

export function invertObject(record: Record<string, string | number>): Record<string, string> {
  return Object.fromEntries(Object.entries(record).map(([key, value]) => [value, key]));
}

const isObject = (value: unknown): value is object => typeof value === "object" && value !== null;

/** Deep equality without converting types: pages skip a request whose conditions did not change. */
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

/** A reader for a path such as "order.user.name"; nothing for a text that is no path. */
export function parsePath(path: string): ((record: unknown) => unknown) | undefined {
  if (/[^\w.$]/.test(path)) return undefined;
  const steps = path.split(".");
  return (record) => steps.reduce<unknown>((value, step) => (value as PlainRecord | null)?.[step], record);
}

export function objectToStringFun(record: unknown): string {
  return JSON.stringify(record, null, "\t").replace(/\n/g, "\r\n");
}

export const getBackgroundImageByImage = (image?: string) => (image ? `background-image:url(${image})` : "");
