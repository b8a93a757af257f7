import { textToCompare } from "./utils/files";

/** Returns the rows that were not there before. Rows have no ids, so equal ones are counted. */
export function newRows<Row>(before: Row[], now: Row[]): Row[] {
  const known = before.map(textToCompare);
  return now.filter((row) => {
    const place = known.indexOf(textToCompare(row));
    if (place >= 0) known.splice(place, 1);
    return place < 0;
  });
}
