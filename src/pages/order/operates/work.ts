import type { Operates, Order, OrderDetail } from "@/apis/records/order";
import type { useDialogs } from "@/kit";

/** The kind of page on which an operation was started: the order's own page or a list. */
export type HostPage = "orderDetail" | "task";

/** An order with which a page starts an operation: its record as shown on the page, and the operations it offers. */
export interface OperatedOrder {
  orderNo: string;
  order: Order | OrderDetail;
  operates: Operates;
}

/** Everything an operation uses from its first dialog to its end. It stays the same when the page reloads. */
export interface Work extends OperatedOrder, ReturnType<typeof useDialogs> {
  /** The servers' name of the operation. */
  key: string;
  from: HostPage;
  /** Whether the engineer is still on the page where the operation was started. */
  isCurrentPage(): boolean;
  /** Notifies open lists and pages that the order has changed. */
  changed(): void;
  /** Asks for a video of the fault, which the servers require before the write-off. */
  askRepairVideo(): void;
  /** Notices that the engineer has already seen on this page. */
  seenNotices: Set<"changeOfVisit">;
}

export type Operation = (work: Work) => unknown;
