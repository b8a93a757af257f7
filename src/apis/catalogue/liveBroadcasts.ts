import { post, postWithoutArgs } from "../endpoint";
import type { Flag } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

export interface LiveBroadcast {
  roomid: NumberLike;
  name: string;
  coverImg: string;
  /** 101 running, 102 not started, 103 ended. */
  liveStatus: NumberLike;
  subscribed: Flag;
  mediaUrl?: string;
  /** When the broadcast starts, such as "2024-05-20 09:30". */
  startTime?: string;
  readCount?: NumberLike;
}

/** Returns the running or next live broadcast; null if there is none soon. */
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
