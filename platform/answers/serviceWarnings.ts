import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { listIn } from "../world/lists";
import { appealWarning, ordersBehind, penaltiesIn, warningNamed, warningsOf } from "../world/warnings";

export default [
  answer(catalogue.serviceWarningMaskApi, ({ engineer }) => {
    const raisedBy = (cause: string) =>
      warningsOf(engineer).filter(({ by, isRead }) => by === cause && !isRead);
    return {
      monthMask: raisedBy("month"),
      realtimeMask: raisedBy("moment"),
      serviceScoreMask: raisedBy("score"),
    };
  }),
  answer(catalogue.serviceWarningReadApi, ({ engineer, body }) => {
    warningNamed(engineer, body.id).isRead = true;
  }),

  answer(catalogue.serviceWarningListApi, ({ world, engineer, body }) =>
    penaltiesIn(world, engineer, body.type),
  ),
  answer(catalogue.serviceWarningOrderDetailApi, ({ world, engineer, body }) =>
    ordersBehind(world, engineer, body.id),
  ),
  answer(catalogue.serviceWarningAppealInfoApi, ({ engineer, body, fileAddress }) => {
    const { title, penalty, appeal } = warningNamed(engineer, body.id);
    return {
      punishDesc: [title, penalty?.punish, penalty?.punishReason, penalty?.deductDesc]
        .filter(Boolean)
        .join("\n"),
      ...(appeal && { reason: appeal.reason, pics: appeal.pictures.map(fileAddress) }),
    };
  }),
  answer(catalogue.serviceWarningAppealApi, ({ engineer, body }) =>
    appealWarning(engineer, body.id, body.reason, listIn(body.pics)),
  ),
];
