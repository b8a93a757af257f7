import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { readWarning, warningsOf } from "../world/warnings";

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
];
