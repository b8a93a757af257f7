import { post, postBare } from "../endpoint";
import type { Flag } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

/** The engineer's own team. */
export const getGroupInfoApi = postBare<
  ServerRecord & {
    hasGroup: boolean;
    avatarInfo: ServerList<{ avatar: string; captain: Flag }>;
    selfCoins: NumberLike;
  }
>("/tvd/appinvitegroupactivity/getGroupInfo");
export const createGroupApi = post<{ name: string }>("/tvd/appinvitegroupactivity/createGroup", {
  loading: true,
  loadingTitle: "创建中",
});
export const joinGroupApi = post<{ code: string }>("/tvd/appinvitegroupactivity/joinGroup", {
  loading: true,
  loadingTitle: "加入中",
});

export interface RankedGroup {
  name: string;
  coins: NumberLike;
  avatarInfo: ServerList<{ avatar: string; captain: Flag }>;
  /** The engineer's own team. */
  selfGroup: Flag;
}

/** The best `length` teams. */
export const groupRankingTaskApi = post<{ length: number }, ServerRecord & { rank: ServerList<RankedGroup> }>(
  "/tvd/appinvitegroupactivity/groupRankingTask",
);
export const coinHistoryApi = postBare<ServerList<{ type: string; createTime: string; coin: NumberLike }>>(
  "/tvd/appinvitegroupactivity/coinHistory",
  { loading: true, loadingTitle: "加载中" },
);

export interface CoinShop {
  coins: NumberLike;
  /** What one draw costs. */
  lotteryCoin: NumberLike;
  exchangeGoods: ServerList<ServerRecord & { name: string; price: NumberLike; leftCount?: NumberLike }>;
  /** In the order of the grid. */
  lotteryGoods: ServerList<{ name: string; pic: string }>;
}

export const groupMallApi = postBare<CoinShop>("/tvd/appinvitegroupactivity/groupMall");
export const exchangeGoodApi = post<{ goodName: string }>("/tvd/appinvitegroupactivity/exchangeGood", {
  loading: true,
  loadingTitle: "兑换中",
});
export const lotteryGoodApi = postBare<{ goodName: string }>("/tvd/appinvitegroupactivity/lotteryGood", {
  loading: true,
  loadingTitle: "抽奖中",
});
export const groupCoinConsumeRecordApi = post<
  { type: "exchange" | "lottery" },
  ServerList<{ goodName: string; create_time: string; coin: NumberLike }>
>("/tvd/appinvitegroupactivity/groupCoinConsumeRecord", { loading: true, loadingTitle: "获取记录中" });
