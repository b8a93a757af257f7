import { post, postWithoutArgs } from "../endpoint";
import type { Flag } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

export interface RewardProgress {
  inviteCount: NumberLike;
  orderCount: NumberLike;
  inviteActivityId: NumberLike;
  orderActivityId: NumberLike;
  /** State of the reward: -1 not available, 0 target not reached, 1 can be collected, 2 collected. */
  inviteReceiveFlag: NumberLike;
  orderReceiveFlag: NumberLike;
  receiveFlag?: Flag;
}

export const marchActivityStatisticApi = postWithoutArgs<RewardProgress>(
  "/tvd/appinvite/marchActivityStatistic",
);
export const receiveActivityIncomeApi = post<{ activityId: NumberLike }>(
  "/tvd/appinvite/receiveActivityIncome",
);

/** Returns the rewards from campaigns. `activityIds` are joined by commas. */
export const getActivityIncomeRecordsApi = post<
  { activityIds: string },
  { records: ServerList<{ rewardRemark: string; createTime: string; amount: NumberLike }> } | undefined
>("/tvd/appinvite/getActivityIncomeRecords");
