/**
 * True for an operation, or its path, that counts a share. Which one to call comes with the page's address, and a
 * link from anywhere could name another that acts in the engineer's name.
 */
export const isShareReport = (name = "") => /^(?:\/[\w-]+)*\/?(?:share\w*|\w*Share)$/.test(name);
