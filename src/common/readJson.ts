/** Parses a JSON text from outside. Returns undefined if it is broken or missing. */
export function readJson(text?: string | null): unknown {
  try {
    return JSON.parse(text ?? "");
  } catch {
    return undefined;
  }
}
