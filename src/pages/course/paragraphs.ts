/** The texts of an article's paragraphs, without the markup in them. */
export const paragraphsOf = (content = ""): string[] =>
  [...new DOMParser().parseFromString(content, "text/html").querySelectorAll("p")]
    .map(({ textContent }) => textContent.replace(/\s+/g, " ").trim())
    .filter(Boolean);
