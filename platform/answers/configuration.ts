// Settings, tables and updates, which the app loads when it starts.
import * as catalogue from "@/apis/catalogue";
import { answer, answerWithoutSignIn } from "../answer";
import { commonConfig, configuration, ORDER_CONFIG } from "../world/configuration";

/**
 * The first three calls are answered without a sign-in, so their handlers use only the world. When
 * no newVersion is set, the update call returns an empty array. ORDER_CONFIG is the same for every
 * caller.
 */
export default [
  answerWithoutSignIn(catalogue.appnewSomeControlConfigApi, ({ world }) => configuration(world).control),
  answerWithoutSignIn(catalogue.getAppNewH5PagesConfigApi, ({ world }) => configuration(world).nativeToWeb),
  answerWithoutSignIn(catalogue.uploadAppApi, ({ world }) => configuration(world).newVersion ?? []),
  answer(catalogue.getAppCommonConfigV2Api, ({ world, engineer }) => commonConfig(world, engineer)),
  answer(catalogue.getOrderConfigApi, () => ORDER_CONFIG),
];
