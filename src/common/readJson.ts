/** What a JSON text from outside holds; nothing for a broken or missing one. */
export function readJson(text?: string | null): unknown {
  try {
    return JSON.parse(text ?? "");
  } catch {
    return undefined;
  }
}
