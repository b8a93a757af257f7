import type { ServerRecord } from "@/apis/types";
import { listOf } from "@/apis/serverList";

/** The sections whose courses are divided into tabs, by their number on the servers. */
const BY_CATEGORY = "4";
const BY_BRAND = "5";

export interface Tag {
  key: number;
  name: string;
}

/** Returns the tabs of a section; empty if its courses are not divided. */
export function tagsOf(subType: string, answer: ServerRecord | null): Tag[] {
  if (subType === BY_CATEGORY) {
    return Object.entries(answer ?? {}).map(([key, name]) => ({ key: Number(key), name }));
  }
  if (subType !== BY_BRAND) return [];
  return listOf<string>(answer?.brandList).map((name, index) => ({ key: index + 1, name }));
}

export const filterOf = (subType: string, tag?: Tag) => ({
  category: (subType === BY_CATEGORY && tag?.key) || "",
  brand: (subType === BY_BRAND && tag?.name) || "",
});
