/** Names of measuring positions while they are entered: the last row waits for the next one. */
export const COMMON_PLACES = ["客厅", "卧室", "卫生间"];

/** A common position fills the last row, or a new one below it. */
export const withPlace = (rows: string[], place: string) =>
  rows.at(-1) ? [...rows, place] : [...rows.slice(0, -1), place];

/** The button of the last row adds one, that of any other takes it away. */
export const afterRowButton = (rows: string[], index: number) =>
  index === rows.length - 1 ? [...rows, ""] : rows.filter((_, other) => other !== index);

/** Joins the names as the servers take them: each once, also an empty row. A row of blanks counts as empty. */
export const placesText = (rows: string[]) => [...new Set(rows.map((row) => row.trim()))].join(",");
