import type { Order } from "@/apis/records/order";
import { $store } from "@/store";

/** The last answer for a list. It is stored on the phone, also for use without a connection. */
export interface CachedList<Answer> {
  answer: Answer;
  /** When the list was requested, in ms. */
  at: number;
}

const MOST_KEPT = 12;

/** Returns the key of a stored list, which depends on engineer and role. Undefined until the engineer is known. */
function storageKeyOf(list: string): string | undefined {
  const { id, appRole } = $store.state.appCommonConfig.userInfo ?? {};
  return id ? `${id} ${appRole} ${list}` : undefined;
}

export function cachedList<Answer>(list: string) {
  const storageKey = storageKeyOf(list);
  return storageKey === undefined
    ? undefined
    : ($store.state.orderLists[storageKey] as CachedList<Answer> | undefined);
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

/** Loads a list and stores the answer for the engineer and role that requested it. */
export async function fetchAndCache<Answer>(list: string, ask: () => Promise<Answer>): Promise<Answer> {
  const { token } = $store.state;
  const storageKey = storageKeyOf(list);
  const at = Date.now();
  const answer = await ask();
  if (storageKey === undefined) return answer;
  const { [storageKey]: known, ...others } = $store.state.orderLists;
  const isNewest = !known || known.at <= at;
  if (isNewest && token === $store.state.token) {
    const kept = Object.entries(others).slice(1 - MOST_KEPT);
    $store.commit("SET_ORDER_LISTS", { ...Object.fromEntries(kept), [storageKey]: { answer, at } });
  }
  return answer;
}
