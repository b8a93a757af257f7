const PARAGRAPH = /<p[^>]*>(.*?)<\/p>/gs;

/** The paragraphs of an article as they are written: markup and entities in them are text like the rest. */
export const paragraphsOf = (content = ""): string[] =>
  Array.from(content.replace(/[\r\n]/g, "").matchAll(PARAGRAPH), ([, text]) => text);
