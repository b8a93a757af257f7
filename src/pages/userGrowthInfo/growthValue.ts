import type { NumberLike } from "@/apis/types";

/** How often a right can be used, before its "次". */
export const rmCount = (count?: NumberLike | null): NumberLike => (count === "无限次" ? "无限" : count || 0);
