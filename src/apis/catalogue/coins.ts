import { post, postWithoutArgs } from "../endpoint";
import type { Flag } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

export interface TeamMember {
  avatar?: string;
  captain?: Flag;
}

/** The engineer's team, and the coins that the engineer has alone (`selfCoins`). */
export interface OwnGroup {
  hasGroup: Flag;
  selfCoins: NumberLike;
  avatarInfo: ServerList<TeamMember>;
  name?: string;
  /** The code with which others join the team. */
  code?: string;
  coins?: NumberLike;
}

export const getGroupInfoApi = postWithoutArgs<OwnGroup>("/tvd/appinvitegroupactivity/getGroupInfo");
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
  avatarInfo: ServerList<TeamMember>;
  /** True for the engineer's own team. */
  selfGroup: Flag;
}

/** Returns the `length` best teams, beginning with the first. */
export const groupRankingTaskApi = post<
  { length: number },
  { rank: ServerList<RankedGroup>; hasAttend?: Flag }
>("/tvd/appinvitegroupactivity/groupRankingTask");
export const coinHistoryApi = postWithoutArgs<
  ServerList<{ type: string; createTime: string; coin: NumberLike }>
>("/tvd/appinvitegroupactivity/coinHistory", { loading: true, loadingTitle: "加载中" });

export interface CoinGood {
  name: string;
  price: NumberLike;
  leftCount?: NumberLike;
  pic?: string;
}

export interface CoinShop {
  coins: NumberLike;
  /** Price of a draw in coins. */
  lotteryCoin: NumberLike;
  exchangeGoods: ServerList<CoinGood>;
  /** The prizes in the order of the grid. */
  lotteryGoods: ServerList<{ name: string; pic: string }>;
}

export const groupMallApi = postWithoutArgs<CoinShop>("/tvd/appinvitegroupactivity/groupMall", {
  needs: true,
});
export const exchangeGoodApi = post<{ goodName: string }>("/tvd/appinvitegroupactivity/exchangeGood", {
  loading: true,
  loadingTitle: "兑换中",
  movesMoney: true,
});
export const lotteryGoodApi = postWithoutArgs<{ goodName: string }>(
  "/tvd/appinvitegroupactivity/lotteryGood",
  {
    loading: true,
    loadingTitle: "抽奖中",
    movesMoney: true,
  },
);

/** Something that the engineer got for coins. */
export interface CoinPurchase {
  goodName: string;
  create_time: string;
  coin: NumberLike;
}

/** Returns what the engineer got for coins. Shows no loading sign, because it is also called during a purchase. */
export const groupCoinConsumeRecordApi = post<{ type: "exchange" | "lottery" }, ServerList<CoinPurchase>>(
  "/tvd/appinvitegroupactivity/groupCoinConsumeRecord",
);
