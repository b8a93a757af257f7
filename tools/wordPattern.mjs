/** Finds a word as it stands, in capitals or not. */
export const wordPattern = (word) => new RegExp(word.replace(/[\\^$.*+?()[\]{}|/]/g, "\\$&"), "i");
