import { post, postWithoutArgs } from "../endpoint";
import type { Banner, EntryItem, Flag, RedirectTarget } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

/** Which campaigns are running. Those that are missing are not. */
export interface RunningCampaigns extends ServerRecord {
  offerLottery?: Flag;
  marchActivity?: Flag;
  marchOfferActivity?: Flag;
  marchInviteHint?: Flag;
  marchInviteName?: string;
  doubleElevenActivity?: Flag;
  finishInSevenActivity?: Flag;
  pictureFirstFinishActivity?: Flag;
  inviteAndFinishActivity?: Flag;
  taskFinish20251111Activity?: Flag;
  taskFinish20260618Activity?: Flag;
  customerFiveShareHint?: Flag;
  canOpenDepositCache?: Flag;
}

export const getActivityValidApi = postWithoutArgs<RunningCampaigns>("/tvd/applottery/getActivityValid");

/** Returns the tiles of a screen: 1 home shortcuts, 2 user tab, 3 all functions. */
export const appEntryConfigApi = post<
  { type: 1 | 2 | 3 },
  ServerList<{ id?: NumberLike; name?: string; sub_type?: NumberLike; children: ServerList<EntryItem> }>
>("/tvd/apporder/appEntryConfig");

/** Returns the banners for all screens, or those about `keyword`. */
export const getBannerListApi = post<{ keyword?: string }, ServerList<Banner>>("/tvd/apporder/bannerList");

/** Returns the campaign that is shown at the bottom of the home tab. */
export const getAppIndexActivityApi = post<void, { activity?: RedirectTarget & { imgUrl: string } }>(
  "/tvd/apporder/getAppIndexActivity",
);

export interface Campaign {
  name: string;
  image: string;
  desc: string;
  startDate: string;
  endDate: string;
  pageName?: string;
  /** Parameters of the page `pageName`. */
  extraInfo?: ServerRecord;
}

/** Returns all running campaigns. */
export const activityIntegrationListApi = postWithoutArgs<ServerList<Campaign>>(
  "/tvd/apporder/activityIntegrationList",
  { loading: true, loadingTitle: "活动获取中" },
);

export const getIndexNoticesApi = postWithoutArgs<{
  list: ServerList<RedirectTarget & { content: string; webView?: string }>;
}>("/jtvd/m/index/getIndexNotices");
