import type { Order } from "@/apis/records/order";
import { $store } from "@/store";

/** What the servers said last of a list; it survives a restart, for a phone without a signal. */
export interface Heard<Answer> {
  answer: Answer;
  /** When they were asked, in ms. */
  at: number;
}

const MOST_KEPT = 12;

/** Each engineer has orders of his own, and in each of his roles others; none while nobody knows who he is. */
function placeOf(list: string): string | undefined {
  const { id, appRole } = $store.state.appCommonConfig.userInfo ?? {};
  return id ? `${id} ${appRole} ${list}` : undefined;
}

export function cachedList<Answer>(list: string) {
  const place = placeOf(list);
  return place === undefined ? undefined : ($store.state.orderLists[place] as Heard<Answer> | undefined);
}

/** Removes an order from all stored lists. */
export function forgetOrder(orderNo: string) {
  const isForgotten = (value: Partial<Order> | null) =>
    value?.orderNo === orderNo || value?.wmxOrderNo === orderNo;
  const others = JSON.stringify($store.state.orderLists, (_key, value) =>
    Array.isArray(value) ? value.filter((one) => !isForgotten(one)) : value,
  );
  $store.commit("SET_ORDER_LISTS", JSON.parse(others));
}

/** Asks the servers and keeps their answer under the list's name, wherever the engineer is by then. */
export async function fetchAndCache<Answer>(list: string, ask: () => Promise<Answer>): Promise<Answer> {
  const { token } = $store.state;
  const place = placeOf(list);
  const at = Date.now();
  const answer = await ask();
  if (place === undefined) return answer;
  const { [place]: known, ...others } = $store.state.orderLists;
  const isNewest = !known || known.at <= at;
  if (isNewest && token === $store.state.token) {
    const kept = Object.entries(others).slice(1 - MOST_KEPT);
    $store.commit("SET_ORDER_LISTS", { ...Object.fromEntries(kept), [place]: { answer, at } });
  }
  return answer;
}
