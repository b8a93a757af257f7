import { listOf, type ServerList } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";

type BrandGuides = Record<string, { id: NumberLike; children?: ServerList<string> }>;

/** The notice that explains the settings of this maker's phones: the last one that names him, else the one for all. */
export const guideFor = (brand: string, guides: BrandGuides): NumberLike | undefined =>
  (Object.values(guides).findLast(({ children }) => listOf(children).includes(brand)) ?? guides.all)?.id;
