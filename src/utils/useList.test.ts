import { expect, test } from "vitest";
import { useList } from "./useList";

const rows = (count: number) => Array.from({ length: count }, (_, row) => row);

test.each([
  { page: 1, loaded: 13, answered: 10, gives: { rows: 10, newPage: 2, newStatus: "loadmore" } },
  { page: 1, loaded: 0, answered: 3, gives: { rows: 3, newPage: 2, newStatus: "nomore" } },
  { page: 2, loaded: 10, answered: 0, gives: { rows: 10, newPage: 3, newStatus: "nomore" } },
  // The page before was incomplete, so these rows are already in the list.
  { page: 3, loaded: 13, answered: 3, gives: { rows: 13, newPage: 3, newStatus: "nomore" } },
])("adds page $page with $answered rows to $loaded rows", ({ page, loaded, answered, gives }) => {
  const { allList, ...next } = useList({
    page,
    pageSize: 10,
    list: rows(loaded),
    newList: rows(answered),
    status: "loading",
  });
  expect({ rows: allList.length, ...next }).toEqual(gives);
});
