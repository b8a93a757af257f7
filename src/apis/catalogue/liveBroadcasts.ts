import { post, postWithoutArgs } from "../endpoint";
import type { Flag } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

export interface LiveBroadcast {
  roomid: NumberLike;
  name: string;
  coverImg: string;
  /** 101 running, 102 not begun, 103 over. */
  liveStatus: NumberLike;
  subscribed: Flag;
  mediaUrl?: string;
  /** Like "2024-05-20 09:30". */
  startTime?: string;
  readCount?: NumberLike;
}

/** Nothing when none is near. */
export const queryCurrentLiveInfoApi = postWithoutArgs<LiveBroadcast | null>(
  "/tvd/appcourse/queryCurrentLiveInfo",
);
export const queryLiveReplayListApi = post<
  { type: "new" | "old"; page: number; pageSize: number },
  { list: ServerList<LiveBroadcast> }
>("/tvd/appcourse/queryLiveReplayList", { loading: true, loadingTitle: "数据获取中" });
export const subscribeLiveApi = post<{ roomid: NumberLike; opt: "add" | "cancel" }>(
  "/tvd/appcourse/subscribeLive",
);
export const liveReadApi = post<ServerRecord>("/jtvd/m/school/courseCenter/liveRead");
