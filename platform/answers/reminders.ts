// Urgent notices about orders, which the home tab shows.
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { pendingExceptions, takeStep } from "../world/exceptions";

export default [
  answer(catalogue.queryPendingExceptionMasksApi, ({ world, engineer, origin }) => ({
    masks: pendingExceptions(world, engineer, origin),
  })),
  answer(catalogue.readPendingExceptionMaskApi, ({ engineer, body }) =>
    takeStep(engineer, Number(body.id), body.operate),
  ),
];
