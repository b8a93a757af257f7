/** What the home tab shows, and the checks it makes at its start. */
import * as catalogue from "@/apis/catalogue";
import { answer, answerAnyone } from "../answer";
import { configuration } from "../world/configuration";
import { hallOrders } from "../world/hall";
import { tasksOf, urgentOrders } from "../world/ownOrders/lists";
import { outside } from "../world/phones";
import { standingOf } from "../world/standing";
import { termsOf } from "../world/terms";

export default [
  answerAnyone(catalogue.getBannerListApi, ({ world }) => configuration(world).banners),
  answerAnyone(
    catalogue.appEntryConfigApi,
    ({ world, body }) => configuration(world).entries[body.type] ?? [],
  ),

  answer(catalogue.indexOrderStatisticsApi, ({ world, engineer }) => ({
    grabOrdersCount: hallOrders(world, engineer, "grab").length,
    offerOrdersCount: hallOrders(world, engineer, "offer").length,
    exclusiveBargainCount: hallOrders(world, engineer, "exclusive").length,
    taskListCount: tasksOf(world, engineer).length,
  })),
  answer(catalogue.indexEmergencyDataApi, ({ world, engineer }) => ({
    count: urgentOrders(world, engineer).length,
  })),
  answer(catalogue.getNotReadFlagsApi, () => ({})),
  answer(catalogue.getIndexNoticesApi, () => ({ list: [] })),
  answer(catalogue.getAppIndexActivityApi, () => ({})),
  answer(catalogue.getIndexMaskApi, () => []),
  answer(catalogue.getActivityValidApi, () => ({})),
  answer(catalogue.getAccountTipConfigs, ({ engineer }) => ({ agree: termsOf(engineer).agreed ? "1" : "0" })),
  answer(catalogue.checkSubscribeTvdGzhApi, ({ world }) => ({
    subscribe: outside(world).followsAccount === "yes",
  })),
  answer(catalogue.getServiceCreditScoreInfoApi, ({ engineer }) => standingOf(engineer).creditHint),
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
