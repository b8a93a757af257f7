import { getWithoutArgs, post, postWithoutArgs } from "../endpoint";
import type { JsonText } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";
import type { TeamGroup } from "./teamGroups";

export interface OutletMember {
  id: NumberLike;
  identityLevel?: "service" | "dispatcher" | "engineer";
  name?: string;
  mobile?: string;
  wxImageUrl?: string;
}

export interface Team {
  serviceName: string;
  serviceAddress: string;
  /** 1 if the team is on vacation. */
  serviceVacationStatus: NumberLike;
  membersInfo: ServerList<OutletMember>;
  groupInfo: ServerList<TeamGroup>;
}

/** Returns the team that the engineer manages as service provider or dispatcher. */
export const team = post<void, Team>("/tvd/appteam/team", {
  loading: true,
  loadingTitle: "获取团队详情中",
  needs: true,
});

/** A team to which the engineer belongs. "service" means that it is their own. */
export interface TeamEntry {
  id: NumberLike;
  identity: "service" | "dispatcher" | "normal";
  serviceName?: string;
  serviceAddress?: string;
}
export const teamList = postWithoutArgs<{ teamList: ServerList<TeamEntry> }>("/tvd/appteam/teamList");

/** Returns the default values for the form that creates a team. */
export const createTeamGet = getWithoutArgs<{ name: string; mobile: string; city: string; address: string }>(
  "/tvd/appteam/createTeam",
);
export const createTeamPost = post<{ serviceName: string; address: string }>("/tvd/appteam/createTeam");

/** Joins a team. `inviteCode` has six characters. */
export const joinTeam = post<{ inviteCode: string }>("/tvd/appteam/joinTeam");
export const inviteJoin = post<void, { inviteCode: string; wxCodeUrl: string }>("/tvd/appteam/inviteJoin", {
  needs: "inviteCode",
});

/** Leaves teams. If `failReason` is set, this has failed: the engineer leads a group, or the team has open orders. */
export const exitTeam = post<
  { teamIdList: JsonText<NumberLike[]> },
  { failReason?: "groupHeadman" | "orders" }
>("/tvd/appteam/exitTeam", { loading: true, loadingTitle: "退出中" });
export const deleteTeamMember = post<{ engineerId: NumberLike }>("/tvd/appteam/deleteTeamMember");
export const changeTeamMemberLevel = post<{ engineerId: NumberLike; level: "dispatcher" | "normalEngineer" }>(
  "/tvd/appteam/changeTeamMemberLevel",
);

/** Starts the team's vacation, or ends it. Never repeat it: that would undo the change. */
export const teamVacation = post("/tvd/appteam/teamVacation");
