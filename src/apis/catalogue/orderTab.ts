import { post, postWithoutArgs } from "../endpoint";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

export const indexEmergencyListConfigApi = post<
  void,
  { tabConfig: ServerList<{ type: string; name: string; count: number }> }
>("/tvd/apporder/indexEmergencyListConfig");

export const queryNeedHandleOrderOverviewApi = postWithoutArgs<{
  serviceCount: number;
  engineerCount: number;
}>("/tvd/apporder/queryNeedHandleOrderOverview");

/** The lines that run at the top of the order tab. */
export const queryOrderHallTopBroadcastApi = post<void, ServerList<string>>(
  "/tvd/appdata/queryOrderHallTopBroadcast",
);

/** Keys of the lists to keys of their sub-lists. */
export const overviewOrderListConfigApi = post<void, Record<string, ServerList<string>>>(
  "/tvd/apporder/overviewOrderListConfig",
  { loading: true, loadingTitle: "加载中" },
);

/** Counts by list key. */
export const orderOverview = postWithoutArgs<Record<string, NumberLike>>("/tvd/apporder/orderOverview");
export const orderOverviewRemindApi = postWithoutArgs<Record<string, NumberLike>>(
  "/tvd/apporder/orderOverviewRemind",
);

/** The engineer's teams, groups or provider's team, by his role. */
export interface TeamsInfo {
  /** An engineer's teams. */
  teams?: ServerList<Pick<Engineer, "id" | "name">>;
  /** A leader's groups. */
  groups?: ServerList<{
    groupId: NumberLike;
    groupName: string;
    groupMembers: ServerList<Pick<Engineer, "id" | "name">>;
  }>;
  /** A provider's own team. */
  teamId?: NumberLike;
  engineers?: ServerList<Pick<Engineer, "id" | "name">>;
}
export const getEngineerAllTeamsInfo = post<void, TeamsInfo>("/tvd/apporder/getEngineerAllTeamsInfo");

export interface Engineer {
  id: NumberLike;
  name: string;
  mobile: string;
}
