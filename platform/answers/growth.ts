/*
 * Returns the engineer's growth record, its expInfo part alone for the star card, and the account
 * rights, without changing anything here.
 */
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { growthOf, rightsOf } from "../world/growth";

export default [
  answer(catalogue.getStarCardApi, ({ engineer }) => growthOf(engineer).expInfo),
  answer(catalogue.getAccountRights, ({ engineer }) => rightsOf(engineer)),
  answer(catalogue.getStarPointsApi, ({ engineer }) => growthOf(engineer)),
];
