import { watch } from "vue";
import { $apis } from "@/apis";
import type { OrderDetailAnswer } from "@/apis/catalogue/ownOrders";
import { wasRefused } from "@/apis/failureText";
import type { Order } from "@/apis/records/order";
import { listOf, type ServerList } from "@/apis/serverList";
import { serverNow } from "@/common/utils/clock";
import { isProgramError } from "@/kit";
import { $store } from "@/store";
import { forgetOrder, isOlder, markRequest, type RequestMark } from "./orderListCache";
import { listedOrder } from "./operates/orderNow";

/** The last known state of an order, from a list or from its own page. */
export interface KnownOrder extends RequestMark {
  answer: OrderDetailAnswer;
  /** False if the servers could not be reached, undefined if they have not been asked yet. */
  isFresh?: boolean;
}

const known = new Map<string, KnownOrder>();

// Forget the orders when the account changes: the next user must not see customers' numbers and addresses.
watch(
  () => $store.state.token,
  () => known.clear(),
  { flush: "sync" },
);

/** Stores the rows of a list, so that an order's page opens at once and without a connection. */
export function cacheOrders(rows: ServerList<Order>, { at, count }: RequestMark) {
  for (const { operates, ...row } of listOf(rows)) {
    const orderNo = row.wmxOrderNo || row.orderNo;
    const last = known.get(orderNo);
    if (isOlder({ at, count }, last)) continue;
    const before = last?.answer;
    const isAsBefore = Number(before?.orderDetail.status) === Number(row.status);
    known.set(orderNo, {
      answer: {
        ...before,
        orderDetail: {
          ...before?.orderDetail,
          ...(!isAsBefore && { timeAxisInfo: undefined }),
          ...row,
          wmxOrderNo: orderNo,
        },
        // Some lists send only the keys of the operations; then keep the known operations with their names.
        operates: (Array.isArray(operates) ? before?.operates : operates) ?? {},
      },
      at,
      count,
    });
  }
}

/** Asks for orders and caches them, unless the answer comes after a sign-out: the next engineer must not see it. */
export async function askForOrders(ask: () => Promise<ServerList<Order>>): Promise<ServerList<Order>> {
  const { token } = $store.state;
  const mark = markRequest();
  const rows = await ask();
  if (token === $store.state.token) cacheOrders(rows, mark);
  return rows;
}

/** Returns an order as it is so many seconds after the answer: with less time left, or overdue. */
export function orderAfter<Kept extends Pick<Order, "nextOpLeftTime" | "timeout">>(
  seconds: number,
  order: Kept,
): Kept {
  const before = Number(order.nextOpLeftTime ?? 0);
  if (!before || seconds <= 0) return order;
  const nextOpLeftTime = Math.max(0, before - seconds);
  return { ...order, nextOpLeftTime, timeout: nextOpLeftTime ? order.timeout : 1 };
}

export function knownOrder(orderNo: string): KnownOrder | undefined {
  const order = known.get(orderNo);
  if (!order) return undefined;
  const { answer, at } = order;
  const orderDetail = orderAfter(Math.round((serverNow().getTime() - at) / 1000), answer.orderDetail);
  return { at, answer: { ...answer, orderDetail } };
}

/**
 * Forgets an order that the engineer's lists no longer contain: it may now belong to another engineer, who alone may see
 * the customer's data.
 */
async function forgetUnlessListed(orderNo: string) {
  const isListed = await listedOrder(orderNo).then(Boolean, () => true);
  if (isListed) return;
  known.delete(orderNo);
  forgetOrder(orderNo);
}

/** Loads an order. If the servers can't be reached, returns its last known state. */
export async function askForOrder(orderNo: string): Promise<KnownOrder> {
  const { token } = $store.state;
  const mark = markRequest();
  try {
    const { data } = await $apis.getOrderDetail({ orderNo });
    const order = { answer: { ...data, operates: data.operates ?? {} }, ...mark };
    if (token === $store.state.token && !isOlder(mark, known.get(orderNo))) known.set(orderNo, order);
    return { ...order, isFresh: true };
  } catch (failure) {
    if (wasRefused(failure)) {
      // A refusal alone doesn't mean that the order is gone: the servers may be busy.
      await forgetUnlessListed(orderNo);
      throw failure;
    }
    const order = knownOrder(orderNo);
    if (!order || isProgramError(failure)) throw failure;
    return { ...order, isFresh: false };
  }
}
