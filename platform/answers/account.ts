// Limits, terms, and the WeChat connection of an engineer.
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { limitsOf } from "../world/limits";
import { termsOf } from "../world/terms";
import { accountBehind, ticketFor, wechat } from "../world/wechat";

/**
 * Some handlers return nothing and only change state. The WeChat pair shares the `readers` set:
 * one handler adds the engineer's id, the other looks it up.
 */
export default [
  answer(catalogue.queryEngineerLimitedInfoApi, ({ world, engineer }) => limitsOf(world, engineer)),
  answer(catalogue.readLimitedInfoApi, ({ engineer }) => {
    engineer.info.showEngineerLimitedInfoFlag = false;
  }),
  answer(catalogue.rules, ({ engineer }) => {
    // `getAccountTipConfigs` reports this same flag as `agree`, "1" once it is set.
    termsOf(engineer).agreed = true;
  }),
  answer(catalogue.checkAuthTvdGzhApi, ({ world, engineer }) => ({
    auth: wechat(world).readers.has(engineer.id),
  })),
  answer(catalogue.getQlvnGzhAuthApi, ({ world, engineer, body }) => {
    // The account itself isn't needed; if this lookup throws, `readers` stays unchanged.
    accountBehind(world, body.wxCode);
    wechat(world).readers.add(engineer.id);
  }),
  answer(catalogue.ksrGetUuidByCodeApi, ({ world, body }) =>
    ticketFor(world, accountBehind(world, body.code)),
  ),
];
