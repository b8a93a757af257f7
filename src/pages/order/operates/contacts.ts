/*
 * Opens the dialogs with an order's contacts for technical support and customer service. Both get
 * the engineer's own number, read from the store at each tap and undefined while no user is
 * loaded.
 */
import { listOf } from "@/apis/serverList";
import { $store } from "@/store";
import type { Operation } from "./work";

/** Returns the number that the engineer calls from. */
const engineerMobile = () => $store.state.appCommonConfig.userInfo?.mobile;

export const technologySupport: Operation = ({ order, ask }) =>
  ask(import("../components/operates/TechnologySupportDialog.vue"), {
    engineerMobile: engineerMobile(),
    techSupports: listOf(order.techSupports),
  });

export const contactCustomerService: Operation = ({ orderNo, order, ask }) =>
  ask(import("../components/operates/ContactCustomerServiceDialog.vue"), {
    orderNo,
    engineerMobile: engineerMobile(),
    customerServices: listOf(order.customerServices),
  });
