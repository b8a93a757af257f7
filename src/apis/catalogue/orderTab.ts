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

/** Returns the lines that scroll at the top of the order tab. */
export const queryOrderHallTopBroadcastApi = post<void, ServerList<string>>(
  "/tvd/appdata/queryOrderHallTopBroadcast",
);

/** Returns the keys of the order lists, each with the keys of its sub-lists. */
export const overviewOrderListConfigApi = post<void, Record<string, ServerList<string>>>(
  "/tvd/apporder/overviewOrderListConfig",
  { loading: true, loadingTitle: "加载中" },
);

/** Returns the number of orders in each list, by list key. */
export const orderOverview = postWithoutArgs<Record<string, NumberLike>>("/tvd/apporder/orderOverview");
export const orderOverviewRemindApi = postWithoutArgs<Record<string, NumberLike>>(
  "/tvd/apporder/orderOverviewRemind",
);

/** The people whose orders can be shown. Which fields exist depends on the engineer's role. */
export interface TeamsInfo {
  /** For engineers: their teams. */
  teams?: ServerList<Pick<Engineer, "id" | "name">>;
  /** For group leaders: their groups. */
  groups?: ServerList<{
    groupId: NumberLike;
    groupName: string;
    groupMembers: ServerList<Pick<Engineer, "id" | "name">>;
  }>;
  /** For service providers: their team. Its members are in `engineers`. */
  teamId?: NumberLike;
  engineers?: ServerList<Pick<Engineer, "id" | "name">>;
}
export const getEngineerAllTeamsInfo = post<void, TeamsInfo>("/tvd/apporder/getEngineerAllTeamsInfo");

export interface Engineer {
  id: NumberLike;
  name: string;
  mobile: string;
}
