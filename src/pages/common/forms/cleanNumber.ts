/**
 * What stays of a typed amount: digits and one point with so many places after it. It remains a text, cut and never
 * rounded, so "0.29" and "1.15" go out as they were typed.
 */
export function cleanNumber(typed: string, decimals = 2): string {
  // Chinese keyboards have their own full stop in the point's place.
  const [whole = "", ...rest] = typed
    .replace(/[。．]/g, ".")
    .replace(/[^\d.]/g, "")
    .split(".");
  const units = whole.replace(/^0+(?=\d)/, "");
  if (!rest.length || !decimals) return units;
  return `${units || "0"}.${rest.join("").slice(0, decimals)}`;
}

/** What stays of a mobile number: address books copy it with blanks, hyphens and the country code. */
export const cleanMobile = (typed: string): string =>
  typed
    .replace(/\D/g, "")
    .replace(/^(00)?86(?=1)/, "")
    .slice(0, 11);
