import type { Order } from "@/apis/records/order";
import { serverNow } from "@/common/utils/clock";
import { $store } from "@/store";

/** Identifies a request for orders. */
export interface RequestMark {
  /** When the request was sent, in ms by the servers' clock. */
  at: number;
  /**
   * Goes up with each request, also over an app restart. Compare this and not `at`, because the phone's clock can be set
   * back. Lists stored by earlier versions don't have it.
   */
  count?: number;
}

/** The last answer for a list. It is stored on the phone, also for use without a connection. */
export interface CachedList<Answer> extends RequestMark {
  answer: Answer;
}

const countOf = (mark?: RequestMark) => mark?.count ?? 0;

let lastCount = 0;

/** Call this right before orders are requested. */
export function markRequest(): RequestMark {
  lastCount = Math.max(lastCount, ...Object.values($store.state.orderLists).map(countOf)) + 1;
  return { at: serverNow().getTime(), count: lastCount };
}

export const isOlder = (mark: RequestMark, than?: RequestMark) => countOf(mark) < countOf(than);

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
  const mark = markRequest();
  const answer = await ask();
  if (storageKey === undefined) return answer;
  const { [storageKey]: known, ...others } = $store.state.orderLists;
  if (!isOlder(mark, known) && token === $store.state.token) {
    const kept = Object.entries(others).slice(1 - MOST_KEPT);
    $store.commit("SET_ORDER_LISTS", { ...Object.fromEntries(kept), [storageKey]: { answer, ...mark } });
  }
  return answer;
}
