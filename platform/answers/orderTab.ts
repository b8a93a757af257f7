// Numbers of orders on the order tab.
import * as catalogue from "@/apis/catalogue";
import type { AppRole } from "@/apis/records/user";
import { answer } from "../answer";
import { offeredOrders } from "../world/bidding";
import { teamsInfo } from "../world/ownOrders/assignment";
import { feesOf } from "../world/ownOrders/feeRecords";
import { listCounts, openTasks, SUB_LISTS } from "../world/ownOrders/lists";
import { returnsIn } from "../world/ownOrders/partsReturn";
import { refundsOf } from "../world/ownOrders/refunds";
import { remindersFor } from "../world/ownOrders/reminders";
import { rolesOf } from "../world/teams";

const URGENT = { timeout: "已超时", willTimeout: "即将超时", urge: "催单", otherRemind: "其他提醒" };

export default [
  answer(catalogue.orderOverview, ({ world, engineer }) => listCounts(world, engineer)),
  answer(catalogue.orderOverviewRemindApi, ({ world, engineer }) => ({
    channelRefund: refundsOf(world, engineer).filter(({ status }) => status === "0").length,
    offerOrderListCount: offeredOrders(world, engineer, "toDispatch").length,
    applyExtraFee: feesOf(world, engineer).filter(({ status }) => status === "underReview").length,
    logisticsReturn: returnsIn(world, engineer, "toReturn").length,
    afterSalesComplaintCount: 0,
  })),
  answer(catalogue.indexEmergencyListConfigApi, ({ world, engineer }) => {
    const counts: Record<string, number> = {
      ...listCounts(world, engineer),
      otherRemind: remindersFor(world, engineer).length,
    };
    return {
      tabConfig: Object.entries(URGENT).map(([type, name]) => ({ type, name, count: counts[type] ?? 0 })),
    };
  }),
  answer(catalogue.getEngineerAllTeamsInfo, ({ world, engineer }) => teamsInfo(world, engineer)),
  answer(catalogue.overviewOrderListConfigApi, () => SUB_LISTS),
  answer(catalogue.queryNeedHandleOrderOverviewApi, ({ world, engineer }) => {
    const has = (role: AppRole) => rolesOf(world, engineer).some(({ roleType }) => roleType === role);
    const count = (role: AppRole) => (has(role) ? openTasks(world, engineer, role).length : 0);
    return { serviceCount: count("service"), engineerCount: count("engineer") };
  }),
  answer(catalogue.queryOrderHallTopBroadcastApi, () => ["高温天气请注意防暑，上门前先与客户确认时间"]),
];
