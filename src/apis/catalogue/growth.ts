import { postWithoutArgs } from "../endpoint";
import type { Flag } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

export interface Experience {
  nowExp: NumberLike;
  nextLevelExp: NumberLike;
  level: NumberLike;
}

export const getStarCardApi = postWithoutArgs<Experience>("/tvd/appuser/getStarCard", { needs: true });

export interface GrowthTask {
  name: string;
  points: NumberLike;
  finished?: Flag;
  /** Route key of the page for this task, or "interestsDesc" for the web page about the benefits. */
  link?: string;
  query?: Record<string, string>;
}

/** How many orders an engineer can grab or bid on in a day: a number, or "无限次" (unlimited). */
export interface LevelRights {
  grabLimit: NumberLike;
  offerLimit: NumberLike;
}

export interface Growth {
  expInfo: Experience;
  /** How many orders the engineer's level allows in a day. A deposit or a membership can raise these limits. */
  rightsInfo?: LevelRights;
  tasks: ServerList<GrowthTask>;
  engineerLevelList: ServerList<ServerRecord>;
}

export const getStarPointsApi = postWithoutArgs<Partial<Growth>>("/tvd/appuser/getStarPoints", {
  needs: true,
});

export interface AccountRights extends LevelRights {
  /** The platform's commission on the price of an order, in percent. */
  commissionRate: NumberLike;
}

export const getAccountRights = postWithoutArgs<AccountRights>("/tvd/appuser/getAccountRights", {
  needs: true,
});

/** Returns what the engineer has reached, by medal key. 0 or empty means that the medal is not earned yet. */
export const medalWallApi = postWithoutArgs<Record<string, NumberLike>>("/tvd/appuser/medalWall");

export const getEngineerPointsApi = postWithoutArgs("/tvd/appmall/getEngineerPoints");
