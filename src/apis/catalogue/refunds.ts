import { post } from "../endpoint";
import type { Paging } from "../records/common";
import type { RefundApplication } from "../records/order";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";
import type { OrderSearch } from "./ownOrders";

/** Accepts or refuses a merchant's request for a refund. */
export const reviewChannelRefundApi = post<{ applyId: NumberLike; agree: 0 | 1; refuseReason: string }>(
  "/tvd/apporder/reviewChannelRefund",
  { loading: true, loadingTitle: "提交中" },
);

export const getRefundListApi = post<Paging & OrderSearch, ServerList<RefundApplication>>(
  "/tvd/apporder/orderList",
);
