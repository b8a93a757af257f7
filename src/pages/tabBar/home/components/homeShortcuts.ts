import type { EntryItem } from "@/apis/records/common";
import { listOf, type ServerList } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import { entriesOf } from "@/common/utils";

type EntryGroups = ServerList<{ sub_type?: NumberLike; children?: ServerList<EntryItem> }>;

/** What the home tab shows of its entries: those of the first kind, each ready to be opened. */
export const homeShortcuts = (groups: EntryGroups) =>
  entriesOf(listOf(groups).find((group) => Number(group.sub_type) === 1));
