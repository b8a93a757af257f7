/** What the app loads at its start: switches, tables and a newer version. */
import * as catalogue from "@/apis/catalogue";
import { answer, answerAnyone } from "../answer";
import { commonConfig, ORDER_CONFIG } from "../world/configuration";

export default [
  answerAnyone(catalogue.appnewSomeControlConfigApi, ({ world }) => world.configuration.control),
  answerAnyone(catalogue.getAppNewH5PagesConfigApi, ({ world }) => world.configuration.nativeToWeb),
  answerAnyone(catalogue.uploadAppApi, ({ world }) => world.configuration.newVersion ?? []),
  answer(catalogue.getAppCommonConfigV2Api, ({ engineer }) => commonConfig(engineer)),
  answer(catalogue.getOrderConfigApi, () => ORDER_CONFIG),
];
