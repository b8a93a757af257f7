/** The text itself when its percent escapes are broken. */
export const decoded = (text: string) => {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
};

/**
 * A parameter that its sender has encoded once more than an address needs. In the address of the first page the
 * browser has undone that already, which these signs tell.
 */
export const decodedOnce = (text: string) => (/[?:{]/.test(text) ? text : decoded(text));

/** Path and parameters of an address of any form; what cannot be decoded stays as it is. */
export function addressParts(address: string): { path: string; query: Record<string, string> } {
  const [path = "", search = ""] = address.split("?");
  const pairs = search.split("&").filter(Boolean);
  const query = pairs.map((pair) => {
    const [key = "", ...value] = pair.split("=");
    return [decoded(key), decoded(value.join("="))];
  });
  return { path, query: Object.fromEntries(query) };
}
