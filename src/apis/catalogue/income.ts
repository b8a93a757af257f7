import { post, postWithoutArgs } from "../endpoint";
import type { Paging } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";
import type { Wallet } from "./wallet";

export interface IncomeMovement {
  activityName: string;
  createTime: string;
  amount: NumberLike;
  /** 1 income, 2 withdrawal. */
  type: NumberLike;
}

export const getActivityIncomePayRecordsApi = post<
  { page: number },
  { pages: number; records: ServerList<IncomeMovement> }
>("/tvd/appinvite/getActivityIncomePayRecords", { loading: true, loadingTitle: "获取中" });
export const getActivityEnableBalanceApi = postWithoutArgs<{ enableBalance: NumberLike }>(
  "/tvd/appinvite/getActivityEnableBalance",
);

/** The only amounts that can be withdrawn. */
export const getActivityWithdrawConfigApi = postWithoutArgs<{ withdrawAmounts: ServerList<NumberLike> }>(
  "/tvd/appinvite/getActivityWithdrawConfig",
  { loading: true },
);
export const withdrawActivityIncomeApi = post<{ amount: NumberLike }>(
  "/tvd/appinvite/withdrawActivityIncome",
);
export const getActivityWithdrawReportsApi = postWithoutArgs<{ reports: ServerList<string> }>(
  "/tvd/appinvite/getActivityWithdrawReports",
);

export const myBalanceInfo = postWithoutArgs<
  Pick<Wallet, "totalBalance" | "enableBalance" | "frozenBalance">
>("/tvd/appbill/myBalanceInfo");

/** Money that came into the wallet (above 0) or left it (below). */
export interface BalanceRecord {
  amount: NumberLike;
  name?: string;
  orderNo?: string;
  createTime?: string;
  status?: string;
}

/** The months with income; each goes back as `date`. */
export const incomeMonthApi = postWithoutArgs<{ month: ServerList<string>; hasWithdrawMoney: NumberLike }>(
  "/tvd/appbill/incomeMonth",
  { loading: true, loadingTitle: "获取中" },
);
export const incomeDetailApi = post<{ date: string }, { detail: ServerList<BalanceRecord> }>(
  "/tvd/appbill/incomeDetail",
);

export interface BalanceRecords {
  list: ServerList<BalanceRecord>;
  totalIn: NumberLike;
  totalOut: NumberLike;
}

/** `type`: "0" all, "1" income, "2" expense. */
export const balanceInOutRecordsApi = post<Paging & { month: string; type: NumberLike }, BalanceRecords>(
  "/tvd/appbill/balanceInOutRecords",
);

/** Numbers of the orders that are not paid yet, and of those that are. */
export const settlementHistory = post<void, { notPaid: ServerList<string>; hasPaid: ServerList<string> }>(
  "/tvd/appbill/settlementHistory",
  { loading: true, loadingTitle: "请求中" },
);

export interface SettledOrder {
  orderNo: string;
  productName?: string;
  payout?: NumberLike;
  settleTime?: string;
}

export interface SettledOrders {
  orderList: ServerList<SettledOrder>;
  pages: NumberLike;
  totalAmount: NumberLike;
}

export const settlmentOrderlist = post<Paging & { startMonth: string; endMonth: string }, SettledOrders>(
  "/jtvd/m/account/settlement/getSettlementOrderList",
  { loading: true, loadingTitle: "请求中" },
);
