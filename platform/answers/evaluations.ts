/*
 * Returns the engineer's evaluation counts and the records that match the request, each wrapped in
 * the field the app reads.
 */
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { evaluateCounts, evaluateRecords } from "../world/evaluations";

export default [
  answer(catalogue.getEvaluateCountsApi, ({ engineer }) => ({ evaluateCounts: evaluateCounts(engineer) })),
  answer(catalogue.getEvaluateRecordsApi, ({ engineer, body }) => ({
    records: evaluateRecords(engineer, body),
  })),
];
