/**
 * Returns whether this operation, or its path, counts a share. The page's address says which one to call,
 * and without this check a link could call any other operation in the engineer's name.
 */
export const isShareReport = (name = "") => /^(?:\/[\w-]+)*\/?(?:share\w*|\w*Share)$/.test(name);
