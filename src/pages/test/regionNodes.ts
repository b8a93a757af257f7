import type { NumberLike } from "@/apis/types";

export interface RegionNode {
  id: NumberLike;
  /** The id of the region above; 0 for provinces. */
  pid: NumberLike;
  title: string;
  /** The ids from the province down to this region, joined by "||". */
  fullId: string;
  haschild: boolean;
}

/** Provinces, cities and districts contain further regions; streets do not. */
const LEVELS_WITH_PARTS = 3;

export function regionNodes(
  regions: { id: NumberLike; fullname: string }[],
  parent?: RegionNode,
): RegionNode[] {
  const above = parent ? parent.fullId.split("||") : [];
  const haschild = above.length < LEVELS_WITH_PARTS;
  return regions.map(({ id, fullname }) => {
    const fullId = [...above, id].join("||");
    return { id: haschild ? Number(id) : fullId, pid: parent?.id ?? 0, title: fullname, fullId, haschild };
  });
}
