import { ORDERSTATUS } from "@/config/map";
import type { Operation } from "./work";

/** Puts an order off after a call in which no visit could be agreed. */
export const suspendOrder: Operation = ({ orderNo, order, ask }) =>
  ask(import("../components/operates/UndecidedAppointDialog.vue"), {
    orderNo,
    wasSuspended: Number(order.status) === ORDERSTATUS.DELAY_INSTALL,
  });
