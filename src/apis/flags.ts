import flagNames from "virtual:flag-names";

const names = new Set(flagNames);

/**
 * Makes every `Flag` in a record from outside falsy if it means no: the servers may send the text "0", which JavaScript
 * takes for yes. Changes the record itself and returns it.
 */
export function readFlags<Value>(value: Value): Value {
  if (typeof value !== "object" || value === null) return value;
  const record = value as Record<string, unknown>;
  for (const name of Object.keys(record)) {
    if (record[name] === "0" && names.has(name)) record[name] = 0;
    else readFlags(record[name]);
  }
  return value;
}
