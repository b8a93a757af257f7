import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { standingOf } from "../world/standing";

export default [
  answer(catalogue.readCreditScoreHintApi, ({ engineer }) => {
    standingOf(engineer).creditHint = {};
  }),
  answer(catalogue.getServiceCreditScoreInfoApi, ({ engineer }) => standingOf(engineer).creditHint),
];
