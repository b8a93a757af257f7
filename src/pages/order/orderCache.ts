import { watch } from "vue";
import { $apis } from "@/apis";
import type { OrderDetailAnswer } from "@/apis/catalogue/ownOrders";
import { wasRefused } from "@/apis/failureText";
import type { Order } from "@/apis/records/order";
import { listOf, type ServerList } from "@/apis/serverList";
import { isProgramError } from "@/kit";
import { $store } from "@/store";
import { forgetOrder } from "./orderListCache";

/** What was last heard of an order, in a list or in full. */
export interface KnownOrder {
  answer: OrderDetailAnswer;
  /** When, in ms. */
  at: number;
  /** False: the servers could not be reached; nothing: they have not been asked yet. */
  isFresh?: boolean;
}

const known = new Map<string, KnownOrder>();

// Customers' numbers and addresses are not for whoever signs in next.
watch(
  () => $store.state.token,
  () => known.clear(),
  { flush: "sync" },
);

/** Lists hand their rows over, so that the order's page opens at once and without a signal; `at`: when they came. */
export function cacheOrders(rows: ServerList<Order>, at = Date.now()) {
  for (const { operates, ...row } of listOf(rows)) {
    const orderNo = row.wmxOrderNo || row.orderNo;
    const { answer: before, at: knownSince = 0 } = known.get(orderNo) ?? {};
    if (knownSince > at) continue;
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
        // Some lists send the keys alone.
        operates: (Array.isArray(operates) ? before?.operates : operates) ?? {},
      },
      at,
    });
  }
}

/** An order some time after the servers spoke of it: what was still due may be overdue. */
export function orderAfter<Told extends Pick<Order, "nextOpLeftTime" | "timeout">>(
  seconds: number,
  order: Told,
): Told {
  const before = Number(order.nextOpLeftTime ?? 0);
  if (!before || seconds <= 0) return order;
  const nextOpLeftTime = Math.max(0, before - seconds);
  return { ...order, nextOpLeftTime, timeout: nextOpLeftTime ? order.timeout : 1 };
}

export function knownOrder(orderNo: string): KnownOrder | undefined {
  const order = known.get(orderNo);
  if (!order) return undefined;
  const { answer, at } = order;
  const orderDetail = orderAfter(Math.round((Date.now() - at) / 1000), answer.orderDetail);
  return { at, answer: { ...answer, orderDetail } };
}

/** The order as the servers have it, or, when they are out of reach, as it was last heard of. */
export async function askForOrder(orderNo: string): Promise<KnownOrder> {
  try {
    const { data } = await $apis.getOrderDetail({ orderNo });
    const order = { answer: { ...data, operates: data.operates ?? {} }, at: Date.now() };
    known.set(orderNo, order);
    return { ...order, isFresh: true };
  } catch (failure) {
    if (wasRefused(failure)) {
      // The order may be another engineer's now, and the customer's address with it.
      known.delete(orderNo);
      forgetOrder(orderNo);
    }
    const order = knownOrder(orderNo);
    if (!order || isProgramError(failure)) throw failure;
    return { ...order, isFresh: false };
  }
}
