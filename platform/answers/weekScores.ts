import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { ordersOf } from "../world/ownOrders/lists";
import { historyOf } from "../world/ownOrders/orderPage";
import { weekNews, weekReport } from "../world/weekScores";

export default [
  answer(catalogue.getHistoryStatisticsApi, ({ world, engineer }) => historyOf(world, engineer)),
  answer(catalogue.getLastWeekStatisticsMaskApi, ({ world, engineer }) => {
    const news = weekNews(engineer);
    if (!news.isDue) return [];
    news.isDue = false;
    return { ...weekReport(world), content: "超过了同城 76% 的师傅，上门再准时一点就能进前一百名" };
  }),
  answer(catalogue.getLastWeekStatisticsDetailApi, ({ world, engineer }) =>
    ordersOf(world, engineer).length ? weekReport(world) : [],
  ),
];
