/** Returns a pattern that finds this text, in upper or lower case. */
export const wordPattern = (word) => new RegExp(word.replace(/[\\^$.*+?()[\]{}|/]/g, "\\$&"), "i");
