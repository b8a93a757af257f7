import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";

export default [
  answer(catalogue.getAccountRights, () => ({ grabLimit: 10, offerLimit: 20, commissionRate: "5%" })),
  answer(catalogue.getStarPointsApi, () => ({
    expInfo: { nowExp: 320, nextLevelExp: 500, level: 2 },
    tasks: [],
    engineerLevelList: [],
  })),
];
