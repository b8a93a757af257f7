/**
 * Returns a code from a page's query, such as an order number. Returns an empty text for anything else, because a link
 * could contain any words, which the page would show as its own.
 */
export const codeOfLink = (text = ""): string => (/^[\w-]{1,40}$/.test(text) ? text : "");
