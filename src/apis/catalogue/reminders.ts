import { post, postWithoutArgs } from "../endpoint";
import type { Paging } from "../records/common";
import type { Reminder } from "../records/order";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

export interface OrderException {
  id?: NumberLike;
  category: NumberLike;
  order_no: string;
  title: string;
  subTitle?: string;
  hint?: string;
  leftTimeHint?: string;
  /** Seconds left to do what the reminder asks for. */
  leftTime?: NumberLike;
  orderInfo?: {
    productImg?: ServerList<string>;
    productDesc?: string;
    orderStatus?: string;
    customerName?: string;
    address?: string;
  };
  operates: ServerList<"appoint" | "reassign" | "close" | "handleComplaint" | "signIn">;
}

export const queryPendingExceptionMasksApi = postWithoutArgs<{ masks: ServerList<OrderException> }>(
  "/tvd/appdata/queryPendingExceptionMasks",
);
export const readPendingExceptionMaskApi = post<{ id: NumberLike; category: NumberLike; operate: string }>(
  "/tvd/appdata/readPendingExceptionMask",
);

/** Returns reminders instead of orders, although the path is that of the order lists. */
export const getReminderListApi = post<Paging & { orderTypeLimit: "otherRemind" }, ServerList<Reminder>>(
  "/tvd/apporder/orderList",
);
