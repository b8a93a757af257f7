import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { removeFirst } from "../world/lists";
import { figuresOf, userTabOf } from "../world/userTab";

export default [
  answer(catalogue.queryEngineerLimitInfoApi, ({ world, engineer }) => figuresOf(world, engineer)),
  answer(catalogue.changeTotalBalancesOnOffApi, ({ engineer, body }) => {
    userTabOf(engineer).hidesBalance = Number(body.close) === 1;
  }),

  answer(catalogue.queryGuideHintListApi, ({ engineer }) => userTabOf(engineer).guides),
  answer(catalogue.readGuideHintApi, ({ engineer, body }) =>
    removeFirst(userTabOf(engineer).guides, ({ id }) => String(id) === String(body.id)),
  ),

  answer(catalogue.avatarHintApi, ({ engineer }) => ({ avatarHint: !userTabOf(engineer).lacksAvatar })),
  answer(catalogue.hasSeenAvatarHintApi, ({ engineer }) => {
    userTabOf(engineer).lacksAvatar = false;
  }),

  answer(catalogue.appReviewHintApi, ({ engineer }) => ({ appReviewHint: userTabOf(engineer).mayRate })),
  answer(catalogue.appReviewApi, ({ engineer }) => {
    userTabOf(engineer).mayRate = false;
  }),
];
