import type { Engineer } from "./engineers";

/** How far an engineer has come on the platform. */
export const growthOf = ({ info }: Engineer) =>
  info.newEngineer
    ? { levelName: "新手师傅", expInfo: { nowExp: 0, nextLevelExp: 200, level: 1 } }
    : { levelName: "熟练师傅", expInfo: { nowExp: 320, nextLevelExp: 500, level: 2 } };
