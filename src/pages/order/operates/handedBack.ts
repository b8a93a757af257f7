/** Orders that the engineer refuses, gives up or has cancelled. */
import { $apis } from "@/apis";
import { listOf } from "@/apis/serverList";
import { goBackOrHome } from "@/common/utils";
import { events, pause, useIsOnTop } from "@/kit";
import type { HostPage } from "./work";

/** Asked of the list: it leaves the order out, where the order's own page would be refused. */
export async function isHandedBack(orderNo: string): Promise<boolean> {
  const { data } = await $apis.getOrderList({ page: 1, pageSize: 10, orderNo });
  return !listOf(data).some((order) => order.orderNo === orderNo || order.wmxOrderNo === orderNo);
}

/** Tells the lists; the order's own page closes first, or it would load what the engineer may not see any more. */
export function useHandedBack({ orderNo, from }: { orderNo: string; from: HostPage }) {
  const isOnTop = useIsOnTop();
  return async () => {
    if (from === "orderDetail" && isOnTop()) {
      goBackOrHome();
      await pause(300);
    }
    events.emit("updateOrderInfo", { orderNo });
  };
}
