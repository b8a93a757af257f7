import type { NumberLike } from "@/apis/types";

const NAMED = 3;

/** Returns a hint which parts are running low. Empty if there is enough of each. */
export function noPartHint(stock: { name: string; count: NumberLike }[]): string {
  const low = stock.filter(({ count }) => Number(count) <= 1);
  if (!low.length) return "";
  const names = low.slice(0, NAMED).map(({ name }) => name);
  return `系统检测到你储备的 ${names.join("，")} 等${low.length}个配件已不足，请及时补货。`;
}
