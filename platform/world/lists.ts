/** Returns the requested page of a list. Pages count from 1. */
export function pageOf<Row>(rows: Row[], asked: { page?: unknown; pageSize?: unknown }): Row[] {
  const page = Math.max(1, Number(asked.page) || 1);
  const size = Number(asked.pageSize) || 20;
  return rows.slice((page - 1) * size, page * size);
}

/** Reads a list that was sent as JSON text. Returns an empty list for anything else. */
export function listIn(text: unknown): string[] {
  try {
    const list: unknown = JSON.parse(String(text));
    return Array.isArray(list) ? list.map(String) : [];
  } catch {
    return [];
  }
}

/** Removes the first row for which `matches` is true, if there is one. */
export function removeFirst<Row>(rows: Row[], matches: (row: Row) => boolean) {
  const place = rows.findIndex(matches);
  if (place >= 0) rows.splice(place, 1);
}
