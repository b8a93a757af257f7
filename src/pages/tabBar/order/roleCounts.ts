import type { NumberLike } from "@/apis/types";
import type { AppRole } from "@/apis/records/user";

interface RoleCount {
  name: string;
  key: string;
  count: NumberLike;
  /** The count as the badge shows it, at most "99+". */
  limitCount: NumberLike;
}
type RoleCounts = Record<string, RoleCount>;

const roles = { 服务商: "serviceCount", 工程师: "engineerCount" } as const;

/** Returns how many orders wait in each role, by the role's name. */
export const ordersByRole = (
  waiting: Partial<Record<"serviceCount" | "engineerCount", NumberLike>>,
): RoleCounts =>
  Object.fromEntries(
    Object.entries(roles).map(([name, key]) => {
      const count = waiting[key] ?? 0;
      return [name, { name, key, count, limitCount: Number(count) > 99 ? "99+" : count }];
    }),
  );

/** Returns how many orders wait in the engineer's other role; undefined if there are none. */
export function ordersInOtherRole(role: AppRole | undefined, counts: RoleCounts): string | undefined {
  const other = role === "service" ? "工程师" : role === "engineer" ? "服务商" : "";
  const count = counts[other]?.count;
  return Number(count) ? String(count) : undefined;
}
