const PARAGRAPH = /<p[^>]*>(.*?)<\/p>/gs;

/** Returns the paragraphs of an article. They contain markup, so show them with `SafeHtml`. */
export const paragraphsOf = (content = ""): string[] =>
  Array.from(content.replace(/[\r\n]/g, "").matchAll(PARAGRAPH), ([, text]) => text);
