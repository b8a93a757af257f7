import { post } from "../endpoint";
import type { Flag } from "../records/common";
import type { ServerList } from "../serverList";
import type { Engineer } from "./orderTab";

export type DispatchCandidate = Engineer & { isGroupHeadman?: Flag };

export interface DispatchGroup {
  groupName?: string;
  members: ServerList<DispatchCandidate>;
}

/** A list for a group leader, else groups by key. */
export const getDispatchMembersInfo = post<
  { orderNo: string },
  ServerList<DispatchCandidate> | Record<string, DispatchGroup>
>("/tvd/apporder/getDispatchMembersInfo");

/** What became of an assignment or a booking; it also has to reach the partner platform. */
export interface DispatchResult {
  assignResult?: Flag;
  appointResult?: Flag;
  zaduzAssignResult: Flag;
  assignSelf: Flag;
}

export const assignEngineer = post<{ orderNo: string; mobile: string }, DispatchResult>(
  "/tvd/apporder/assignEngineer",
  { loading: true, loadingTitle: "指派中" },
);
