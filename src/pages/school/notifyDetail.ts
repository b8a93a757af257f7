/** Pictures alone run from edge to edge: editors cut long ones into slices. */
export const isOnlyPictures = (content = ""): boolean =>
  /<img\b/i.test(content) && !content.replace(/<[^>]*>|&nbsp;|\s/gi, "");
