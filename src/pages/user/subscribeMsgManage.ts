import { listOf, type ServerList } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";

type BrandGuides = Record<string, { id: NumberLike; children?: ServerList<string> }>;

/**
 * Returns the notice that explains the settings of this brand's phones: the last one that names the brand, or the
 * general one.
 */
export const guideFor = (brand: string, guides: BrandGuides): NumberLike | undefined =>
  (Object.values(guides).findLast(({ children }) => listOf(children).includes(brand)) ?? guides.all)?.id;
