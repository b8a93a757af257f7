/**
 * Converts full-width digits and letters (１２Ａ) to normal ones. Chinese keyboards can type them, but no server
 * accepts them.
 */
export const toHalfWidth = (typed: string): string =>
  typed.replace(/[０-９Ａ-Ｚａ-ｚ]/g, (letter) => String.fromCharCode(letter.charCodeAt(0) - 0xfee0));

/**
 * Cleans a code, an order number or a card number and cuts it to `length` characters. Copied ones contain blanks
 * and invisible formatting characters.
 */
export const cleanCode = (typed: string, length?: number): string =>
  toHalfWidth(typed)
    .replace(/－/g, "-")
    .replace(/[\s\p{Cf}]/gu, "")
    .slice(0, length);

/**
 * Replaces commas. In "3,2" the comma is a decimal point; in "1,000.50" and "1,000,000" commas separate thousands,
 * and also in a copied "1,000", unless the field takes three decimals.
 */
function withPoint(typed: string, decimals: number): string {
  const [, ...parts] = typed.split(",");
  const separatesThousands =
    typed.includes(".") || parts.length > 1 || (parts[0]?.length === 3 && decimals < 3);
  return typed.replace(/,/g, separatesThousands ? "" : ".");
}

/**
 * Cleans a typed amount: digits and one decimal point with at most `decimals` digits after it. The result is text
 * and is cut, never rounded, so that "0.29" and "1.15" are sent as typed.
 */
export function cleanNumber(typed: string, decimals = 2): string {
  const plain = toHalfWidth(typed)
    // Full stops and commas of Chinese keyboards.
    .replace(/[。．]/g, ".")
    .replace(/[，、]/g, ",")
    .replace(/[^\d.,]/g, "");
  const [whole = "", ...rest] = withPoint(plain, decimals).split(".");
  const units = whole.replace(/^0+(?=\d)/, "");
  if (!rest.length || !decimals) return units;
  return `${units || "0"}.${rest.join("").slice(0, decimals)}`;
}

/**
 * Cleans a whole number while it is typed. Keeps a decimal point, because otherwise typing "12.5" would result in
 * 125.
 */
export const cleanWholeInput = (typed: string): string =>
  cleanNumber(typed, 0) + (cleanNumber(typed, 1).includes(".") ? "." : "");

/** Cleans a mobile number; address books copy it with blanks, hyphens and the country code. */
export const cleanMobile = (typed: string): string =>
  toHalfWidth(typed)
    .replace(/\D/g, "")
    .replace(/^(00)?86(?=1)/, "")
    .slice(0, 11);
