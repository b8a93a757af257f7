import { postWithoutArgs } from "../endpoint";
import type { Flag } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

export interface Experience {
  nowExp: NumberLike;
  nextLevelExp: NumberLike;
  level: NumberLike;
}

export const getStarCardApi = postWithoutArgs<Experience>("/tvd/appuser/getStarCard");

export interface GrowthTask {
  name: string;
  points: NumberLike;
  finished?: Flag;
  /** Route key, or "interestsDesc" for the web page about the rights. */
  link?: string;
  query?: Record<string, string>;
}

/** How often on a day: a number, or "无限次". */
export interface LevelRights {
  grabLimit: NumberLike;
  offerLimit: NumberLike;
}

export interface Growth {
  expInfo: Experience;
  /** What his level gives him; deposit and membership may add to that. */
  rightsInfo?: LevelRights;
  tasks: ServerList<GrowthTask>;
  engineerLevelList: ServerList<ServerRecord>;
}

export const getStarPointsApi = postWithoutArgs<Partial<Growth>>("/tvd/appuser/getStarPoints");

export interface AccountRights extends LevelRights {
  /** What the platform keeps of an order's price, in percent. */
  commissionRate: NumberLike;
}

export const getAccountRights = postWithoutArgs<AccountRights>("/tvd/appuser/getAccountRights");

/** What was reached, by medal key; 0 or empty is not earned. */
export const medalWallApi = postWithoutArgs<Record<string, NumberLike>>("/tvd/appuser/medalWall");

export const getEngineerPointsApi = postWithoutArgs("/tvd/appmall/getEngineerPoints");
