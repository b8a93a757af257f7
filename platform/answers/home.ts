// Figures on the home tab, and checks when it opens.
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { hallOrders } from "../world/hall";
import { hasUnread } from "../world/messages";
import { tasksOf, urgentOrders } from "../world/ownOrders/lists";
import { remindersFor } from "../world/ownOrders/reminders";
import { outside } from "../world/phones";
import { userTabOf } from "../world/userTab";

/**
 * The hall figures count whole tabs, since no search is passed and nothing is paged. The emergency
 * figure adds two lists: 2 urgent orders and 3 reminders give 5. Unread messages and expiring
 * points are sent as 1 or 0, while subscribe is a real boolean, true only when followsAccount is
 * exactly "yes".
 */
export default [
  answer(catalogue.indexOrderStatisticsApi, ({ world, engineer }) => ({
    grabOrdersCount: hallOrders(world, engineer, "grab").length,
    offerOrdersCount: hallOrders(world, engineer, "offer").length,
    exclusiveBargainCount: hallOrders(world, engineer, "exclusive").length,
    taskListCount: tasksOf(world, engineer).length,
  })),
  answer(catalogue.indexEmergencyDataApi, ({ world, engineer }) => ({
    count: urgentOrders(world, engineer).length + remindersFor(world, engineer).length,
  })),
  answer(catalogue.getNotReadFlagsApi, ({ engineer }) => ({
    msgHasNotRead: hasUnread(engineer) ? 1 : 0,
    toExpiredPointsHint: userTabOf(engineer).losesPoints ? 1 : 0,
  })),
  answer(catalogue.checkSubscribeTvdGzhApi, ({ world }) => ({
    subscribe: outside(world).followsAccount === "yes",
  })),
];
