import type { EntryItem } from "@/apis/records/common";
import { listOf, type ServerList } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import { handleBackendPathObj } from "@/common/utils";

type EntryGroups = ServerList<{ sub_type?: NumberLike; children?: ServerList<EntryItem> }>;

/** What the home tab shows of its entries: those of the first kind, each ready to be opened. */
export function homeShortcuts(groups: EntryGroups) {
  const shown = listOf(groups).find((group) => Number(group.sub_type) === 1);
  // Copied, because the entry itself is changed too, and this one belongs to the store.
  return listOf(shown?.children).map((entry) => handleBackendPathObj({ ...entry }));
}
