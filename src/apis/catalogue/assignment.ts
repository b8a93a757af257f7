import { post } from "../endpoint";
import type { Flag } from "../records/common";
import type { ServerList } from "../serverList";
import type { Engineer } from "./orderTab";

export type DispatchCandidate = Engineer & { isGroupHeadman?: Flag };

export interface DispatchGroup {
  groupName?: string;
  members: ServerList<DispatchCandidate>;
}

/** Returns the engineers to whom an order can be assigned: a list for group leaders, groups for others. */
export const getDispatchMembersInfo = post<
  { orderNo: string },
  ServerList<DispatchCandidate> | Record<string, DispatchGroup>
>("/tvd/apporder/getDispatchMembersInfo");

/** The result of an assignment or a booking, which may also need the consent of the partner platform. */
export interface DispatchResult {
  assignResult?: Flag;
  appointResult?: Flag;
  /** False if the partner platform does not accept the engineer. */
  zaduzAssignResult: Flag;
  /** Whether the engineer has chosen themselves to make the visit. */
  assignSelf: Flag;
}

export const assignEngineer = post<{ orderNo: string; mobile: string }, DispatchResult>(
  "/tvd/apporder/assignEngineer",
  { loading: true, loadingTitle: "指派中" },
);
