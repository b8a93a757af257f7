import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { growthOf } from "../world/growth";

export default [
  answer(catalogue.getAccountRights, () => ({ grabLimit: 10, offerLimit: 20, commissionRate: "5%" })),
  answer(catalogue.getStarPointsApi, ({ engineer }) => ({
    expInfo: growthOf(engineer).expInfo,
    tasks: [],
    engineerLevelList: [],
  })),
];
