import { post } from "../endpoint";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

export interface SettleDetail {
  /** State of the payment: "确认结款", "结款中" or "已结款". */
  status?: string;
  amount?: NumberLike;
  /** The fees of which `amount` is the sum. */
  fees?: ServerList<{ name: string; amount: NumberLike }>;
  productName?: string;
  finishTime?: string;
  settleTime?: string;
}

export const getSettleDetailApi = post<{ orderNo: string }, SettleDetail>("/tvd/apporder/getSettleDetail", {
  loading: true,
  loadingTitle: "请求中",
  needs: true,
});

/** Confirms the payment for an order. Returns a text for the engineer. */
export const confirmSettleApi = post<{ orderNo: string }, string>("/tvd/apporder/confirmSettle");
