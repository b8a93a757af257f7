/** What the home tab shows, and the checks it makes at its start. */
import * as catalogue from "@/apis/catalogue";
import { answer, answerAnyone } from "../answer";
import { hallOrders } from "../world/hall";
import { ordersOf } from "../world/taking";

export default [
  answerAnyone(catalogue.getBannerListApi, ({ world }) => world.configuration.banners),
  answerAnyone(
    catalogue.appEntryConfigApi,
    ({ world, body }) => world.configuration.entries[body.type] ?? [],
  ),

  answer(catalogue.indexOrderStatisticsApi, ({ world, engineer }) => ({
    grabOrdersCount: hallOrders(world, engineer, "grab").length,
    offerOrdersCount: hallOrders(world, engineer, "offer").length,
    exclusiveBargainCount: hallOrders(world, engineer, "exclusive").length,
    taskListCount: ordersOf(world, engineer).length,
  })),
  answer(catalogue.indexEmergencyDataApi, () => ({ count: 0 })),
  answer(catalogue.getNotReadFlagsApi, () => ({})),
  answer(catalogue.getIndexNoticesApi, () => ({ list: [] })),
  answer(catalogue.getAppIndexActivityApi, () => ({})),
  answer(catalogue.getIndexMaskApi, () => []),
  answer(catalogue.getActivityValidApi, () => ({})),
  answer(catalogue.getAccountTipConfigs, ({ engineer }) => ({ agree: engineer.agreedToTerms ? "1" : "0" })),
  answer(catalogue.checkSubscribeTvdGzhApi, ({ world }) => ({
    subscribe: world.outside.followsAccount === "yes",
  })),
  answer(catalogue.getServiceCreditScoreInfoApi, ({ engineer }) => engineer.hall.creditHint),
  answer(catalogue.serviceWarningMaskApi, () => ({ monthMask: [], realtimeMask: [], serviceScoreMask: [] })),
  answer(catalogue.queryPendingExceptionMasksApi, () => ({ masks: [] })),
  answer(catalogue.getLastWeekStatisticsMaskApi, () => []),
  answer(catalogue.getAccountRights, () => ({ grabLimit: 10, offerLimit: 20, commissionRate: "5%" })),
  answer(catalogue.getStarPointsApi, () => ({
    expInfo: { nowExp: 320, nextLevelExp: 500, level: 2 },
    tasks: [],
    engineerLevelList: [],
  })),
];
