import { post, postBare } from "../endpoint";
import type { Banner, EntryItem, JsonText, RedirectTarget } from "../records/common";
import type { AppCommonConfig, EngineerLimits, OrderConfig } from "../records/user";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

export const getAppCommonConfigV2Api = postBare<AppCommonConfig>("/tvd/apporder/getAppCommonConfig");

/** The older form; `getAppCommonConfigV2Api` is the one in use. */
export const getAppCommonConfig = postBare<AppCommonConfig>("/tvd/apporder/appCommonConfig");
export const getOrderConfigApi = postBare<OrderConfig>("/tvd/apporder/getOrderConfig");

interface Choice {
  /** The id. */
  label: NumberLike;
  /** Its name. */
  val: string;
}

/** What the engineer can choose in his service profile. */
export interface OrderCategoryConfig {
  categoryList: ServerList<Choice>;
  orderTypeArr: ServerList<Choice>;
  /** One entry for each category: its id and its sub-categories. */
  subCategoryList: ServerList<{ label: NumberLike; val: ServerList<Choice> }>;
}

export const getOrderCategoryConfigApi = post<void, OrderCategoryConfig>(
  "/tvd/apporder/getOrderCategoryConfig",
);

/** The entries of one screen: 1 home shortcuts, 2 user tab, 3 all functions. */
export const appEntryConfigApi = post<
  { type: 1 | 2 | 3 },
  ServerList<{ sub_type?: NumberLike; children: ServerList<EntryItem> }>
>("/tvd/apporder/appEntryConfig");

/** `orderNo` is empty when the question is about no order. */
export const queryEngineerLimitedInfoApi = post<{ orderNo: string }, EngineerLimits>(
  "/tvd/apporder/queryEngineerLimitedInfo",
);

/** The engineer has seen the notice about his limits. */
export const readLimitedInfoApi = postBare("/tvd/apporder/readLimitedInfo");

// Home and message tab

/** The banners of all places, or those of one theme. */
export const getBannerListApi = post<{ keyword?: string }, ServerList<Banner>>("/tvd/apporder/bannerList");

export const indexOrderStatisticsApi = postBare<{
  offerOrdersCount: number;
  grabOrdersCount: number;
  exclusiveBargainCount: number;
  taskListCount: number;
}>("/tvd/apporder/indexOrderStatistics", { showFailToast: false });
export const indexEmergencyDataApi = post<void, { count: number }>("/tvd/apporder/indexEmergencyData");
export const indexEmergencyListConfigApi = post<
  void,
  { tabConfig: ServerList<{ type: string; name: string; count: number }> }
>("/tvd/apporder/indexEmergencyListConfig");

/** The campaign at the foot of the home tab. */
export const getAppIndexActivityApi = post<void, { activity?: RedirectTarget & { imgUrl: string } }>(
  "/tvd/apporder/getAppIndexActivity",
);

/** `page` and `params` say what to open, in place of `pageName` and `query`. */
export interface CampaignPopup extends RedirectTarget {
  imgUrl: string;
  page?: string;
  params?: ServerRecord;
}

export const getIndexMaskApi = postBare<ServerList<CampaignPopup>>("/tvd/apporder/getIndexMask", {
  showFailToast: false,
});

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
export const activityIntegrationListApi = postBare<ServerList<Campaign>>(
  "/tvd/apporder/activityIntegrationList",
  { loading: true, loadingTitle: "活动获取中" },
);

/** Someone opened the invitation page through this engineer's invitation. */
export const countInviteClickApi = post<{ inviteCode: string }>("/tvd/apporder/countInviteClick", {
  showFailToast: false,
});

/** Unread messages of the chats about orders. */
export const orderChatListSummary = post<
  void,
  {
    unreadCount: number;
    latestUnreadMessage?: {
      content?: string;
      pics?: ServerList<string>;
      senderTypeDesc?: string;
      senderName?: string;
      createTime?: string;
    };
  }
>("/tvd/apporder/orderChatListSummary");

// Stored files; `object` is the key in the object storage

export const getOssObjectApi = post<{ object: string }, { url: string }>("/tvd/apporder/getOssObject");
export const delOssObjectApi = post<{ object: string }>("/tvd/apporder/delOssObject");

/** Answers the address of a picture taken from the video. */
export const getVideoCoverApi = post<{ object: string }, string>("/tvd/apporder/getVideoCover");

// Places

export interface Region {
  id: string;
  fullname: string;
}

export interface District extends Region {
  name: string;
  /** The streets; missing where there is no such level. */
  children?: ServerList<Region & { name: string }>;
}

/** The regions one level down; the provinces for an empty id. */
export const getDistrictInfo = post<{ districtId: NumberLike }, { result: ServerList<Region> }>(
  "/tvd/apporder/getDistrictInfo",
  { loading: true, loadingTitle: "请求中..." },
);

/** A city's districts with their streets. */
export const getDistrictAndTownInfoApi = post<{ districtId: NumberLike }, { result: ServerList<District> }>(
  "/tvd/apporder/getDistrictAndTownInfo",
  { loading: true, loadingTitle: "查询中" },
);

/** Where the phone's network address is: `x` longitude, `y` latitude. Empty when unknown. */
export const getCityByIp = post<
  void,
  JsonText<{ content: { point: { x: NumberLike; y: NumberLike } } }> | ""
>("/tvd/apporder/getCityByIp");

/** The address at a position. */
export const resolveLocationApi = post<ServerRecord>("/tvd/apporder/resolveLocation");
