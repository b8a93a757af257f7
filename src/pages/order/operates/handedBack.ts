// Orders that the engineer refuses, gives up or cancels.
import { goBackOrHome } from "@/common/utils";
import { events, pause, useOnceCurrent } from "@/kit";
import { listedOrder } from "./orderNow";
import type { HostPage } from "./work";

export const isHandedBack = async (orderNo: string) => !(await listedOrder(orderNo));

/**
 * Returns a function that updates the lists after the order was handed back. The order's own page closes first: it
 * would otherwise reload an order that the engineer may no longer see.
 */
export function useHandedBack({ orderNo, from }: { orderNo: string; from: HostPage }) {
  const onceCurrent = useOnceCurrent();
  return async () => {
    if (from === "orderDetail") {
      onceCurrent(goBackOrHome);
      await pause(300);
    }
    events.emit("updateOrderInfo", { orderNo });
  };
}
