import { post } from "../endpoint";
import type { JsonText } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

export interface TeamGroup {
  /** Several values joined by "|". The second one is the id of the group leader. */
  groupId: string;
  groupName: string;
}

interface GroupMember {
  id: NumberLike;
  name: string;
  mobile: string;
}

export const groupDetail = post<
  { groupId: string },
  { groupName: string; groupMembers: ServerList<GroupMember & { wxImageUrl?: string }> }
>("/tvd/appteam/groupDetail");
export const createGroup = post<{
  groupName: string;
  headmanId: NumberLike;
  memberIdList: JsonText<NumberLike[]>;
}>("/tvd/appteam/createGroup");
export const changeGroupName = post<{ groupId: string; newGroupName: string }>(
  "/tvd/appteam/changeGroupName",
);
export const changeGroupHeadman = post<{ groupId: string; id: NumberLike }>(
  "/tvd/appteam/changeGroupHeadman",
);
export const dismissGroup = post<{ groupId: string }>("/tvd/appteam/dismissGroup");
export const addGroupMembers = post<{ groupId: string; newMemberIds: JsonText<NumberLike[]> }>(
  "/tvd/appteam/addGroupMembers",
);
export const deleteGroupMember = post<{ groupId: string; deleteIdList: JsonText<NumberLike[]> }>(
  "/tvd/appteam/deleteGroupMember",
);

/** Returns the engineers of the team who are not in a group. */
export const getNotInGroupEngineers = post<void, ServerList<GroupMember & { wx_image?: string }>>(
  "/tvd/appteam/getNotInGroupEngineers",
  { loading: true, loadingTitle: "加载中" },
);

/** Returns the groups of the team. `inGroup` is 1 for the engineer's own group. */
export const getChangeGroupInfo = post<
  { engineerId: NumberLike },
  ServerList<TeamGroup & { inGroup: NumberLike }>
>("/tvd/appteam/getChangeGroupInfo");
export const changeGroup = post<{ oldGroupId: string; newGroupId: string; engineerId: NumberLike }>(
  "/tvd/appteam/changeGroup",
);
