import { handleOtherPage } from "@/common/utils";
import { events, getCurrentPages, navigation, useIsCurrentPage } from "@/kit";

/** Where an engineer begins the steps of an order. */
const ORDER_PAGES = ["pages/order/orderDetail", "pages/order/todoList"];

/** How many pages lie above the one on which the job began; nothing when that is not open. */
export function pagesAboveOrder(routes: string[]): number | undefined {
  const place = Math.max(...ORDER_PAGES.map((page) => routes.lastIndexOf(page)));
  return place < 0 ? undefined : routes.length - 1 - place;
}

/** After a step that ends a job. */
export function backToOrder() {
  const delta = pagesAboveOrder(getCurrentPages().map(({ route }) => route));
  const goHome = () => handleOtherPage({ path: "home", type: "tabbar" });
  if (delta) navigation.navigateBack({ delta, fail: goHome });
  else goHome();
}

/** The engineer may come back to a page of a write-off that is still on its way: there is nothing left to do. */
export function leaveOnceWrittenOff(orderNo: string, isSending: () => boolean) {
  const isOnTop = useIsCurrentPage();
  events.on("updateOrderInfo", (change) => {
    const isDone = change.from === "writeOff" && change.orderNo === orderNo;
    if (isDone && isOnTop() && !isSending()) backToOrder();
  });
}
