// Stores the errors, events and analytics that the app reports, without checks. Shares and page visits are ignored.
import * as catalogue from "@/apis/catalogue";
import { post } from "@/apis/endpoint";
import { answer, answerWithoutSignIn } from "../answer";
import { takeReport } from "../world/mailbox";

/** Not in the catalogue: the app sends these batches directly. */
const requestAnalytics = post<{ events: unknown[] }>("/goApi/v1/point/pageRequestAnalyticsBatchForAppnew");

function readJson(text: unknown): unknown {
  try {
    return JSON.parse(String(text));
  } catch {
    return text;
  }
}

export default [
  answerWithoutSignIn(catalogue.staticError, ({ world, body }) =>
    takeReport(world, "errors", readJson(body.msg)),
  ),
  answerWithoutSignIn(catalogue.pointSetForAppnewApi, ({ world, body }) =>
    takeReport(world, "points", { ...body, pointData: readJson(body.pointData) }),
  ),
  answerWithoutSignIn(catalogue.pointUserSetForAppnewApi, ({ world, body }) =>
    takeReport(world, "phones", body),
  ),
  answerWithoutSignIn(catalogue.pageAnalyticsBatchForAppnewApi, ({ world, body }) =>
    takeReport(world, "pageAnalytics", readJson(body.events)),
  ),
  answerWithoutSignIn(requestAnalytics, ({ world, body }) =>
    takeReport(world, "requestAnalytics", body.events),
  ),
  answer(catalogue.saveDeviceInfoApi, ({ world, body }) => takeReport(world, "phones", body)),
  answer(catalogue.attendShareApi, () => {}),
  answerWithoutSignIn(catalogue.visitRegisterApi, () => {}),
  answerWithoutSignIn(catalogue.visitPageApi, () => {}),
];
