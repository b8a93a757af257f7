import { handleOtherPage } from "@/common/utils";
import { events, getCurrentPages, navigation, useIsCurrentPage } from "@/kit";

/** Pages from which engineers start the steps of an order. */
const ORDER_PAGES = ["pages/order/orderDetail", "pages/order/todoList"];

/** Returns how many pages are above the page where the job was started; undefined if that page is not open. */
export function pagesAboveOrder(routes: string[]): number | undefined {
  const place = Math.max(...ORDER_PAGES.map((page) => routes.lastIndexOf(page)));
  return place < 0 ? undefined : routes.length - 1 - place;
}

/** Goes back to the page where the job was started, or home. Called after the step that ends a job. */
export function backToOrder() {
  const delta = pagesAboveOrder(getCurrentPages().map(({ route }) => route));
  const goHome = () => handleOtherPage({ path: "home", type: "tabbar" });
  if (delta) navigation.navigateBack({ delta, fail: goHome });
  else goHome();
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
