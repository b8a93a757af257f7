import type { NumberLike } from "@/apis/types";

/** Returns how often a benefit can be used, as the text before "次". */
export const rmCount = (count?: NumberLike | null): NumberLike => (count === "无限次" ? "无限" : count || 0);
