import { post, postWithoutArgs } from "../endpoint";
import type { Flag } from "../records/common";
import type { EngineerLimits } from "../records/user";

/** The signed-in engineer agrees to the service agreement. */
export const rules = post<{ agree: 1 }>("/tvd/appuser/rules");

export const checkAuthTvdGzhApi = postWithoutArgs<{ auth: Flag }>("/tvd/appuser/checkAuthTvdGzh", {
  loading: true,
  loadingTitle: "查询中",
});
export const getQlvnGzhAuthApi = post<{ wxCode: string }>("/tvd/appuser/getQlvnGzhAuth");

/** `orderNo` is empty when the question is about no order. */
export const queryEngineerLimitedInfoApi = post<{ orderNo: string }, EngineerLimits>(
  "/tvd/apporder/queryEngineerLimitedInfo",
);

/** The engineer has seen the notice about his limits. */
export const readLimitedInfoApi = postWithoutArgs("/tvd/apporder/readLimitedInfo");
