import { post, postWithoutArgs } from "../endpoint";
import type { Paging } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";
import type { Wallet } from "./wallet";

export interface IncomeMovement {
  activityName: string;
  createTime: string;
  amount: NumberLike;
  /** What changed the balance: 1 income, 2 withdrawal. */
  type: NumberLike;
}

export const getActivityIncomePayRecordsApi = post<
  { page: number },
  { pages: number; records: ServerList<IncomeMovement> }
>("/tvd/appinvite/getActivityIncomePayRecords", { loading: true, loadingTitle: "获取中" });
export const getActivityEnableBalanceApi = postWithoutArgs<{ enableBalance: NumberLike }>(
  "/tvd/appinvite/getActivityEnableBalance",
  { needs: true },
);

/** Returns the only amounts of campaign income that can be withdrawn. */
export const getActivityWithdrawConfigApi = postWithoutArgs<{ withdrawAmounts: ServerList<NumberLike> }>(
  "/tvd/appinvite/getActivityWithdrawConfig",
  { loading: true },
);
export const withdrawActivityIncomeApi = post<{ amount: NumberLike }>(
  "/tvd/appinvite/withdrawActivityIncome",
  { movesMoney: true },
);
export const getActivityWithdrawReportsApi = postWithoutArgs<{ reports: ServerList<string> }>(
  "/tvd/appinvite/getActivityWithdrawReports",
);

export const myBalanceInfo = postWithoutArgs<
  Pick<Wallet, "totalBalance" | "enableBalance" | "frozenBalance">
>("/tvd/appbill/myBalanceInfo", { needs: true });

/** Money that was paid into the wallet (positive amount) or left it (negative amount). */
export interface BalanceRecord {
  amount: NumberLike;
  name?: string;
  orderNo?: string;
  createTime?: string;
  status?: string;
}

/** Returns the months with income. Pass one to `incomeDetailApi` as `date`. */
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

/** Returns what went into and out of the wallet. `type` is "0" for all, "1" for income, "2" for expenses. */
export const balanceInOutRecordsApi = post<Paging & { month: string; type: NumberLike }, BalanceRecords>(
  "/tvd/appbill/balanceInOutRecords",
);

/** Returns the numbers of the orders that have not been paid yet, and of those that have. */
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
