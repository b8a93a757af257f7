/** The engineer's own record, his limits and his service profile. */
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { saveProfileField, serviceProfile } from "../world/profile";
import { accountBehind } from "../world/wechat";

export default [
  answer(catalogue.queryEngineerLimitedInfoApi, ({ engineer }) => engineer.limits),
  answer(catalogue.readLimitedInfoApi, ({ engineer }) => {
    engineer.info.showEngineerLimitedInfoFlag = false;
  }),
  answer(catalogue.teamVacation, ({ engineer }) => {
    engineer.info.vacationStatus = !engineer.info.vacationStatus;
  }),
  answer(catalogue.rules, ({ engineer }) => {
    engineer.agreedToTerms = true;
  }),
  answer(catalogue.checkAuthTvdGzhApi, ({ world, engineer }) => ({
    auth: world.wechat.readers.has(engineer.id),
  })),
  answer(catalogue.getQlvnGzhAuthApi, ({ world, engineer, body }) => {
    accountBehind(world, body.wxCode);
    world.wechat.readers.add(engineer.id);
  }),

  answer(catalogue.getServiceBaseInfo, ({ engineer }) => serviceProfile(engineer)),
  answer(catalogue.editServiceBaseInfo, ({ engineer, body }) => {
    saveProfileField(engineer, body.keyword, String(body.value));
  }),
];
