import type { Engineer } from "./engineers";
import { standingOf } from "./standing";

/** How far an engineer has come on the platform. */
export const growthOf = ({ info }: Engineer) =>
  info.newEngineer
    ? { levelName: "新手师傅", expInfo: { nowExp: 0, nextLevelExp: 200, level: 1 } }
    : { levelName: "熟练师傅", expInfo: { nowExp: 320, nextLevelExp: 500, level: 2 } };

/** How many orders he may take on a day, and what the platform keeps of their price. */
export const rightsOf = (engineer: Engineer) => ({
  grabLimit: 10,
  offerLimit: standingOf(engineer).offersPerDay,
  commissionRate: "5%",
});
