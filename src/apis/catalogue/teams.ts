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
  /** 1: on vacation. */
  serviceVacationStatus: NumberLike;
  membersInfo: ServerList<OutletMember>;
  groupInfo: ServerList<TeamGroup>;
}

/** The team that the engineer runs, as its provider or as its dispatcher. */
export const team = post<void, Team>("/tvd/appteam/team", { loading: true, loadingTitle: "获取团队详情中" });

/** A team that the engineer belongs to; "service" marks his own. */
export interface TeamEntry {
  id: NumberLike;
  identity: "service" | "dispatcher" | "normal";
  serviceName?: string;
  serviceAddress?: string;
}
export const teamList = postWithoutArgs<{ teamList: ServerList<TeamEntry> }>("/tvd/appteam/teamList");

/** What the form for a new team starts with. */
export const createTeamGet = getWithoutArgs<{ name: string; mobile: string; city: string; address: string }>(
  "/tvd/appteam/createTeam",
);
export const createTeamPost = post<{ serviceName: string; address: string }>("/tvd/appteam/createTeam");

/** `inviteCode` has six characters. */
export const joinTeam = post<{ inviteCode: string }>("/tvd/appteam/joinTeam");
export const inviteJoin = post<void, { inviteCode: string; wxCodeUrl: string }>("/tvd/appteam/inviteJoin");

/** A refusal comes as a success with a reason: he leads a group, or the team has open orders. */
export const exitTeam = post<
  { teamIdList: JsonText<NumberLike[]> },
  { failReason?: "groupHeadman" | "orders" }
>("/tvd/appteam/exitTeam", { loading: true, loadingTitle: "退出中" });
export const deleteTeamMember = post<{ engineerId: NumberLike }>("/tvd/appteam/deleteTeamMember");
export const changeTeamMemberLevel = post<{ engineerId: NumberLike; level: "dispatcher" | "normalEngineer" }>(
  "/tvd/appteam/changeTeamMemberLevel",
);

/** Starts the vacation, or ends it when there is one: never send it twice. */
export const teamVacation = post("/tvd/appteam/teamVacation");
