// Names of measuring positions while they are entered. The last row is for the next name.
export const COMMON_PLACES = ["客厅", "卧室", "卫生间"];

/** Adds a name from `COMMON_PLACES`: in the last row if that is empty, otherwise in a new row. */
export const withPlace = (rows: string[], place: string) =>
  rows.at(-1) ? [...rows, place] : [...rows.slice(0, -1), place];

/** Returns the rows after a tap on a row's button: that of the last row adds one, the others remove their row. */
export const afterRowButton = (rows: string[], index: number) =>
  index === rows.length - 1 ? [...rows, ""] : rows.filter((_, other) => other !== index);

/** Joins the names for the servers, each once. Empty rows, or rows of blanks, are sent as one empty name. */
export const placesText = (rows: string[]) => [...new Set(rows.map((row) => row.trim()))].join(",");
