// Adds newer JavaScript functions that the app uses to old web views: phones without an app store never update theirs.

function addMissing(host: object, name: string, value: (...args: never[]) => unknown) {
  if (!(name in host)) Object.defineProperty(host, name, { value, configurable: true, writable: true });
}

function at(this: ArrayLike<unknown>, index: number) {
  return this[index < 0 ? this.length + index : index];
}

addMissing(Array.prototype, "at", at);
addMissing(Array.prototype, "findLast", function (this: unknown[], isMatch: (value: unknown) => unknown) {
  return [...this].reverse().find(isMatch);
});
addMissing(Array.prototype, "toReversed", function (this: unknown[]) {
  return [...this].reverse();
});
addMissing(
  Array.prototype,
  "toSorted",
  function (this: unknown[], order?: (a: unknown, b: unknown) => number) {
    return [...this].sort(order);
  },
);
addMissing(Array.prototype, "toSpliced", function (this: unknown[], ...change: [number, number]) {
  const copy = [...this];
  copy.splice(...change);
  return copy;
});
addMissing(String.prototype, "at", at);
addMissing(Object, "hasOwn", (record: object, key: PropertyKey) =>
  Object.prototype.hasOwnProperty.call(record, key),
);
addMissing(String.prototype, "replaceAll", function (this: string, text: string, other: string) {
  return this.split(text).join(other);
});
addMissing(globalThis, "reportError", (error: unknown) => {
  setTimeout(() => {
    throw error;
  });
});
