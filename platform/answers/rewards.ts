import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { cashBackClaims, cashBackProgress, claimCashBack } from "../world/cashBack";

export default [
  answer(catalogue.marchActivityStatisticApi, ({ world, engineer }) => cashBackProgress(world, engineer)),
  answer(catalogue.receiveActivityIncomeApi, ({ world, engineer, body }) =>
    claimCashBack(world, engineer, body.activityId),
  ),
  answer(catalogue.getActivityIncomeRecordsApi, ({ engineer, body }) => ({
    records: cashBackClaims(engineer, body.activityIds),
  })),
];
