import { post, postWithoutArgs } from "../endpoint";
import type { Banner, EntryItem, Flag, RedirectTarget } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

/** Which campaigns run now; a missing one does not. */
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

/** The entries of one screen: 1 home shortcuts, 2 user tab, 3 all functions. */
export const appEntryConfigApi = post<
  { type: 1 | 2 | 3 },
  ServerList<{ id?: NumberLike; name?: string; sub_type?: NumberLike; children: ServerList<EntryItem> }>
>("/tvd/apporder/appEntryConfig");

/** The banners of all places, or those of one theme. */
export const getBannerListApi = post<{ keyword?: string }, ServerList<Banner>>("/tvd/apporder/bannerList");

/** The campaign at the foot of the home tab. */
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
  /** Parameters of the page. */
  extraInfo?: ServerRecord;
}

/** Every campaign that runs now. */
export const activityIntegrationListApi = postWithoutArgs<ServerList<Campaign>>(
  "/tvd/apporder/activityIntegrationList",
  { loading: true, loadingTitle: "活动获取中" },
);

export const getIndexNoticesApi = postWithoutArgs<{
  list: ServerList<RedirectTarget & { content: string; webView?: string }>;
}>("/jtvd/m/index/getIndexNotices");
