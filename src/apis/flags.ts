import flagNames from "virtual:flag-names";

const names = new Set(flagNames);

/**
 * Turns every `Flag` that a record from outside contains as a text into a number: the servers may send "0" for no, which
 * JavaScript takes for yes. Changes the record itself and returns it.
 */
export function readFlags<Value>(value: Value): Value {
  if (typeof value !== "object" || value === null) return value;
  const record = value as Record<string, unknown>;
  for (const name of Object.keys(record)) {
    const field = record[name];
    if ((field === "0" || field === "1") && names.has(name)) record[name] = Number(field);
    else readFlags(field);
  }
  return value;
}
