import { ORDERSTATUS } from "@/config/map";
import type { Operation } from "./work";

/** Follows a call in which the customer could agree no visit. */
export const suspendOrder: Operation = ({ orderNo, order, ask }) =>
  ask(import("../components/operates/UndecidedAppointDialog.vue"), {
    orderNo,
    wasSuspended: Number(order.status) === ORDERSTATUS.DELAY_INSTALL,
  });
