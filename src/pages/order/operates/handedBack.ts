/** Orders that the engineer refuses, gives up or has cancelled. */
import { goBackOrHome } from "@/common/utils";
import { events, pause, useIsCurrentPage } from "@/kit";
import { listedOrder } from "./orderNow";
import type { HostPage } from "./work";

export const isHandedBack = async (orderNo: string) => !(await listedOrder(orderNo));

/** Tells the lists; the order's own page closes first, or it would load what the engineer may not see any more. */
export function useHandedBack({ orderNo, from }: { orderNo: string; from: HostPage }) {
  const isOnTop = useIsCurrentPage();
  return async () => {
    if (from === "orderDetail" && isOnTop()) {
      goBackOrHome();
      await pause(300);
    }
    events.emit("updateOrderInfo", { orderNo });
  };
}
