import { listOf, type ServerList } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";

export const getOrderTypeClass = (orderType: NumberLike) => `orderCard__orderType--${orderType}`;

/** Returns the flags of an order card. `class` is the flag's group, which determines its look. */
export function cptOrderFlagsList(
  orderFlags?: Record<string, ServerList<string>> | null,
): { name: string; class: string }[] {
  return Object.entries(orderFlags ?? {}).flatMap(([group, names]) =>
    listOf(names)
      .filter(Boolean)
      .map((name) => ({ name, class: group })),
  );
}

/** Returns where the goods are and when they arrive. */
export function handleOrderLogisticsState(
  logisticsState: string,
  estimatedDeliveryDay = "",
  logisticsUpdateTime = "",
): string {
  if (logisticsState === "已到货" && logisticsUpdateTime) return `到货时间：${logisticsUpdateTime}`;
  const onItsWay = logisticsState === "未到货" || logisticsState === "运输中";
  return onItsWay && estimatedDeliveryDay
    ? `${logisticsState}（预计到货时间：${estimatedDeliveryDay}）`
    : logisticsState;
}
