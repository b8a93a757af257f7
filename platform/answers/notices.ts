/** Notices, rules and agreements. */
import * as catalogue from "@/apis/catalogue";
import { answerAnyone } from "../answer";
import { refuse } from "../refusal";
import { NOTICES, PUSH_GUIDES } from "../world/notices";

export default [
  answerAnyone(catalogue.mobilePushSettingApi, () => PUSH_GUIDES),
  answerAnyone(catalogue.getNotifyDetail, ({ body }) => NOTICES[body.id] ?? refuse("该公告不存在或已下架")),
];
