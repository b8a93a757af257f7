import { backPast, isPage } from "@/common/backPast";
import { getCurOptions, handleOtherPage } from "@/common/utils";
import { events, useIsCurrentPage } from "@/kit";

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
 * Closes a write-off page once the servers have the write-off: the engineer may have returned to this page before the
 * answer came. Does nothing while `isSending` is true, because the page then closes itself.
 */
export function leaveOnceWrittenOff(orderNo: string, isSending: () => boolean) {
  const isCurrentPage = useIsCurrentPage();
  events.on("updateOrderInfo", (change) => {
    const isDone = change.from === "writeOff" && change.orderNo === orderNo;
    if (isDone && isCurrentPage() && !isSending()) backToOrder();
  });
}
