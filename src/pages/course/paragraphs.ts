const PARAGRAPH = /<p[^>]*>(.*?)<\/p>/gs;

/** Returns the paragraphs of an article. Markup and entities in them are kept and shown as text. */
export const paragraphsOf = (content = ""): string[] =>
  Array.from(content.replace(/[\r\n]/g, "").matchAll(PARAGRAPH), ([, text]) => text);
