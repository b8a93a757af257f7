import { post } from "../endpoint";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

export interface SettleDetail {
  /** "确认结款", "结款中" or "已结款". */
  status?: string;
  amount?: NumberLike;
  /** What the amount is made of. */
  fees?: ServerList<{ name: string; amount: NumberLike }>;
  productName?: string;
  finishTime?: string;
  settleTime?: string;
}

export const getSettleDetailApi = post<{ orderNo: string }, SettleDetail>("/tvd/apporder/getSettleDetail", {
  loading: true,
  loadingTitle: "请求中",
});

/** Answers a text for the engineer. */
export const confirmSettleApi = post<{ orderNo: string }, string>("/tvd/apporder/confirmSettle");
