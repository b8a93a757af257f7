// Service scores as the pages show them.
import type { ScoredOrders } from "@/apis/catalogue";
import type { NumberLike } from "@/apis/types";

/** The roles whose scores can be shown. Requests contain the number of a role, rankings its name. */
export const ROLES = {
  all: { name: "网点", number: "" },
  engineer: { name: "工程师", number: 1 },
  assigner: { name: "派单员", number: 2 },
} as const;

export type RoleKey = keyof typeof ROLES;
export const WORK_ROLES = ["engineer", "assigner"] as const;
export type WorkRole = (typeof WORK_ROLES)[number];

/** Formats an average with two decimals, unless it is a whole number. */
export const averageText = (score: NumberLike): string =>
  Number.isInteger(Number(score)) ? String(score) : Number(score).toFixed(2);

/** Returns the rows for `SCollapse`, in the order in which the servers name the orders. */
export const scoreRecords = ({ list }: ScoredOrders) =>
  Object.entries(list ?? {}).map(([orderNo, { pointTotal: point, scoreDetail }]) => ({
    orderNo,
    date: Object.keys(scoreDetail ?? {})[0] ?? "",
    point,
    scoreDetail,
  }));
