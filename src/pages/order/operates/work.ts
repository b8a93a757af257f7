import type { Operates, Order, OrderDetail } from "@/apis/records/order";
import type { useDialogs } from "@/kit";

/** The kind of page on which an operation was started: the order in full, or a list. */
export type HostPage = "orderDetail" | "task";

/** The order that a page hands over with an operation: its record as the page shows it, and what may be done. */
export interface OperatedOrder {
  orderNo: string;
  order: Order | OrderDetail;
  operates: Operates;
}

/** What one operation works with, from its first dialog to its end, whatever the page loads meanwhile. */
export interface Work extends OperatedOrder, ReturnType<typeof useDialogs> {
  from: HostPage;
  /** The engineer is still on the page where he began. */
  isOnTop(): boolean;
  /** Tells the open lists and details that the order is another one now. */
  changed(): void;
  /** The server wants a video of the fault before the order is written off. */
  askRepairVideo(): void;
  /** What the engineer was told since he opened the page. */
  told: Set<"changeOfVisit">;
}

export type Operation = (work: Work) => unknown;
