/** Decodes a text, or returns it unchanged if its percent escapes are broken. */
export const decoded = (text: string) => {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
};

/**
 * Decodes a parameter that was encoded twice. The browser has already decoded that of the first page, which is
 * recognised by the characters "?", ":" and "{" and returned unchanged.
 */
export const decodedOnce = (text: string) => (/[?:{]/.test(text) ? text : decoded(text));

/** Splits an address of any form into its path and its decoded parameters. What cannot be decoded stays as it is. */
export function addressParts(address: string): { path: string; query: Record<string, string> } {
  const [path = "", search = ""] = address.split("?");
  const pairs = search.split("&").filter(Boolean);
  const query = pairs.map((pair) => {
    const [key = "", ...value] = pair.split("=");
    return [decoded(key), decoded(value.join("="))];
  });
  return { path, query: Object.fromEntries(query) };
}
