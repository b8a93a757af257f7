import { backPast, isPage } from "@/common/backPast";
import { getCurOptions, handleOtherPage } from "@/common/utils";
import { events, useOnceCurrent } from "@/kit";

/** Pages from which engineers start the steps of an order. */
const isStart = isPage("orderDetail", "todoList");

/**
 * Goes back past all pages of this order to the one where the job was started, or home. Called by the page of the step that
 * ends a job.
 */
export function backToOrder() {
  const { orderNo } = getCurOptions();
  const isBack = backPast((page) => page.options.orderNo === orderNo && !isStart(page));
  if (!isBack) handleOtherPage({ path: "home", type: "tabbar" });
}

/**
 * Closes a write-off page once the servers have the write-off, or when the engineer returns to it from a page above. Does
 * nothing while `isSending` is true, because the page then closes itself.
 */
export function leaveOnceWrittenOff(orderNo: string, isSending: () => boolean) {
  const onceCurrent = useOnceCurrent();
  events.on("updateOrderInfo", (change) => {
    if (change.from === "writeOff" && change.orderNo === orderNo && !isSending()) onceCurrent(backToOrder);
  });
}
