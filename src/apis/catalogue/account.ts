import { post, postWithoutArgs } from "../endpoint";
import type { Flag } from "../records/common";
import type { EngineerLimits } from "../records/user";

/** Accepts the service agreement for the signed-in engineer. */
export const rules = post<{ agree: 1 }>("/tvd/appuser/rules");

export const checkAuthTvdGzhApi = postWithoutArgs<{ auth: Flag }>("/tvd/appuser/checkAuthTvdGzh", {
  loading: true,
  loadingTitle: "查询中",
});
export const getQlvnGzhAuthApi = post<{ wxCode: string }>("/tvd/appuser/getQlvnGzhAuth");

/** Returns what the engineer is banned from, in general or for the order `orderNo`, which may be empty. */
export const queryEngineerLimitedInfoApi = post<{ orderNo: string }, EngineerLimits>(
  "/tvd/apporder/queryEngineerLimitedInfo",
);

/** Marks the notice about the engineer's bans as read. */
export const readLimitedInfoApi = postWithoutArgs("/tvd/apporder/readLimitedInfo");
