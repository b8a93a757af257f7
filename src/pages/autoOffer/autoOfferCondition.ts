import type { AutoOfferConfig } from "@/apis/catalogue/autoOffers";
import type { NavRequest } from "@/common/utils/navigation";

const ORDERS_NEEDED = 5;

interface Condition {
  name: string;
  isMet: boolean;
  /** Text that says how far the condition is met. */
  state: string;
  /** The page on which the engineer can meet the condition. */
  page: NavRequest;
}

/** Returns what engineers must have done before the platform makes offers for them. */
export function conditionsOf(met: Partial<AutoOfferConfig["requiredCond"]> = {}): Condition[] {
  const finished = Number(met.orderCountPassed) || 0;
  const hasFinishedEnough = finished >= ORDERS_NEEDED;
  return [
    {
      name: "完成实名认证",
      isMet: Boolean(Number(met.idAuth)),
      state: Number(met.idAuth) ? "已认证" : "未认证",
      page: { path: "identityVerify" },
    },
    {
      name: "缴纳保证金",
      isMet: Boolean(met.depositCondPassed),
      state: met.depositCondPassed ? "已缴纳" : "未缴纳",
      page: { path: "myDeposit" },
    },
    {
      name: `完成${ORDERS_NEEDED}笔订单`,
      isMet: hasFinishedEnough,
      state: hasFinishedEnough ? "已完成" : `已完成${finished}单，去接单`,
      page: { path: "task", query: { type: "offer" } },
    },
  ];
}
