/*
 * Returns the engineer's credit hint from the hall status, and empties it through a separate call,
 * so reading alone does not clear it.
 */
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { hallStatusOf } from "../world/hallStatus";

export default [
  answer(catalogue.readCreditScoreHintApi, ({ engineer }) => {
    hallStatusOf(engineer).creditHint = {};
  }),
  answer(catalogue.getServiceCreditScoreInfoApi, ({ engineer }) => hallStatusOf(engineer).creditHint),
];
