export type LoadState = "loadmore" | "nomore" | "loading";

interface ListPage<Row> {
  /** Number of the page that was just loaded, starting at 1. */
  page: number;
  pageSize: number;
  list: Row[];
  newList: Row[];
  status: LoadState;
}

/** Adds a page of rows to a list. Returns the list and the next page; `newStatus` is "nomore" if there is none. */
export function useList<Row>({ page, pageSize, list, newList, status }: ListPage<Row>): {
  newPage: number;
  allList: Row[];
  newStatus: LoadState;
} {
  const loaded = page === 1 ? [] : list;
  // The list is shorter than the pages before this one, so an earlier page was incomplete and nothing follows it.
  if ((page - 1) * pageSize > loaded.length) return { newPage: page, allList: loaded, newStatus: "nomore" };

  const full = newList.length === pageSize ? "loadmore" : "nomore";
  const newStatus = newList.length > pageSize ? status : full;
  return { newPage: page + 1, allList: [...loaded, ...newList], newStatus };
}
