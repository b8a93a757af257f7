/** What the home tab puts before an engineer about his service. */
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { pendingExceptions, takeStep } from "../world/exceptions";
import { ordersOf } from "../world/ownOrders/lists";
import { readWarning, warningsOf } from "../world/warnings";
import { weekNews, weekReport } from "../world/weekScores";

export default [
  answer(catalogue.serviceWarningMaskApi, ({ engineer }) => {
    const raisedBy = (cause: string) => warningsOf(engineer).filter(({ by }) => by === cause);
    return {
      monthMask: raisedBy("month"),
      realtimeMask: raisedBy("moment"),
      serviceScoreMask: raisedBy("score"),
    };
  }),
  answer(catalogue.serviceWarningReadApi, ({ engineer, body }) => readWarning(engineer, Number(body.id))),

  answer(catalogue.queryPendingExceptionMasksApi, ({ world, engineer, origin }) => ({
    masks: pendingExceptions(world, engineer, origin),
  })),
  answer(catalogue.readPendingExceptionMaskApi, ({ engineer, body }) =>
    takeStep(engineer, Number(body.id), body.operate),
  ),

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
