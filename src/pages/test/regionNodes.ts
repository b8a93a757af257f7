import type { NumberLike } from "@/apis/types";

export interface RegionNode {
  id: NumberLike;
  /** The region that was asked for; 0 for the whole country. */
  pid: NumberLike;
  title: string;
  /** The ids from the province down, joined by "||". */
  fullId: string;
  haschild: boolean;
}

/** Province, city and district; streets have no parts. */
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
