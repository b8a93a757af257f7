import type { EntryItem } from "@/apis/records/common";
import { listOf, type ServerList } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import { entriesOf } from "@/common/utils";

type EntryGroups = ServerList<{ sub_type?: NumberLike; children?: ServerList<EntryItem> }>;

/** Returns the shortcuts of the home tab, ready to be opened: the entries of the group with `sub_type` 1. */
export const homeShortcuts = (groups: EntryGroups) =>
  entriesOf(listOf(groups).find((group) => Number(group.sub_type) === 1));
