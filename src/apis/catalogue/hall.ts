import { post, postWithoutArgs } from "../endpoint";
import type { Flag, JsonText, Paging } from "../records/common";
import type { HallOrder, HallOrderDetail } from "../records/order";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

/** Returns the winners of the spring campaign, as a line of text each. */
export const get2026SpringActivityBroadcastApi = postWithoutArgs<{ list: ServerList<string> }>(
  "/tvd/appinvite/get2026SpringActivityBroadcast",
);

export const queryNearOrdersApi = post<
  { orderNo: string; page: number; pageSize: number },
  { orders: ServerList<HallOrder> }
>("/tvd/apporder/queryNearOrders");
export const getRecommendedPriceInfoApi = post<
  { orderNo: string },
  { openOffer: Flag; recommendedPrices: ServerList<ServerRecord & { price: NumberLike }> }
>("/tvd/apporder/getRecommendedPriceInfo");

/** Requests a page of a tab, or only the order `orderNo`, to update its card. */
export type HallListBody = (Paging & HallSearch) | { orderNo: string };

export interface HallSearch {
  serviceCategoryList?: JsonText<NumberLike[]>;
  serviceAreaList?: JsonText<NumberLike[]>;
  /** The sort order, as a value from `orderByList`; at most one entry. */
  orderByField?: NumberLike[];
  /** 1 for only those orders on which the engineer can bid again. */
  reOffer?: NumberLike;
}

export interface HallList {
  orders: ServerList<HallOrder>;
  /** If the engineer has refused some orders: the time until they can take orders again, as text. */
  closeCareFreeLeftTime?: string;
}

/** Returns the fixed-price orders. */
export const getCareFreeOrderList = post<HallListBody, HallList>("/tvd/apporder/getCareFreeOrderList");
export const getOfferOrderList = post<HallListBody, HallList & { reOfferOrderCount?: NumberLike }>(
  "/tvd/apporder/getOfferOrderList",
);
export const getExclusiveBargainList = post<Paging, HallList>("/tvd/apporder/getExclusiveBargainList");
export const getOtherCategoryOrders = post<Paging & HallSearch, HallList>(
  "/tvd/apporder/getOtherCategoryOrders",
);
export const getDepositOrderList = post<Paging, HallList>("/tvd/apporder/depositOrderList", {
  loading: true,
  loadingTitle: "获取订单中",
});
export const getProjectOrderList = post<void, HallList>("/tvd/apporder/getProjectOrderList", {
  loading: true,
  loadingTitle: "获取订单中",
});
export const getCareFreeOrderCountsApi = postWithoutArgs("/tvd/apporder/getCareFreeOrderCounts");

/** The filters and sort orders of the hall's lists: values to send by displayed text. */
export type HallSearchConfig = Partial<
  Record<"serviceCategoryList" | "serviceAreaList" | "orderByList", Record<string, NumberLike>>
>;
export const getOfferOrderListConfigApi = postWithoutArgs<HallSearchConfig>(
  "/tvd/apporder/getOfferOrderListConfig",
);

export interface SmallClassLesson {
  question: string;
  answer: string;
  tip: string;
}

export interface SmallClassNotice {
  showSmallClass: Flag;
  smallClassContent: ServerList<SmallClassLesson>;
}

export const getSmallClassNoticeApi = postWithoutArgs<SmallClassNotice>("/tvd/apporder/getSmallClassNotice");

export interface HallOrderAnswer {
  orderDetail: HallOrderDetail;
  showTmallNewCategoryFeeConfig?: Flag;
  needTakeAcceptOrderExam?: Flag;
  /** Name of the web page about contract service in this category. */
  orderCategoryContractServicePage?: string;
}

export const getOfferOrderDetailApi = post<
  { orderNo: string; from?: string; type?: "exclusive" },
  HallOrderAnswer
>("/tvd/apporder/getOfferOrderDetail", { loading: true, loadingTitle: "获取详情中", showFailToast: false });

/** Returns the current card of an order, as the only entry of the list. */
export const getOrderInfoApi = post<{ orderNo: string; type: "offer" }, ServerList<HallOrder>>(
  "/tvd/apporder/getOrderInfo",
);

/** Grabs an order at its fixed price. */
export const grabOrder = post<{ orderNo: string }>("/tvd/apporder/grabOrder", {
  loading: true,
  loadingTitle: "一口价中",
});

/** Makes an offer, or changes the existing one. */
export const orderOfferApi = post<{
  orderNo: string;
  amount: NumberLike;
  serviceGuarantee: 1;
  comment?: string;
}>("/tvd/apporder/orderOffer", { loading: true, loadingTitle: "正在报价中" });
export const offerOrderListApi = post<{ type: string }, { list: ServerList<HallOrder> }>(
  "/tvd/apporder/offerOrderList",
  { loading: true, loadingTitle: "获取中" },
);

/** Accepts or refuses the price `id` that the merchant proposed in reply to an offer. */
export const reviewOfferNegotiateApi = post<{ id: NumberLike; agree: 0 | 1 }>(
  "/tvd/apporder/reviewOfferNegotiate",
);

/** Accepts or refuses the proposal `id` for an exclusive order. Accepting it takes the order. */
export const reviewExclusiveBargain = post<{ id: NumberLike; agree: 0 | 1 }>(
  "/tvd/apporder/reviewExclusiveBargain",
  { loading: true, loadingTitle: "提交中..." },
);

export const countOfferPageClickApi = post<ServerRecord>("/tvd/apporder/countOfferPageClick", {
  showFailToast: false,
});

/** Accepts several dispatched orders. `orderNos` are joined by commas. */
export const acceptOrders = post<{ orderNos: string }>("/tvd/apporder/acceptOrders", {
  loading: true,
  loadingTitle: "接单中",
});

/** Returns why the engineer cannot take orders. Without `desc` there is no ban. */
export const queryServiceBlackInfoApi = postWithoutArgs<{
  desc?: string;
  endTime?: string;
  needExam?: Flag;
  warningId?: NumberLike;
}>("/tvd/appdata/queryServiceBlackInfo");

export const offerOrderListConfigApi = postWithoutArgs<{
  tabConfig: ServerList<ServerRecord & { key: string }>;
}>("/jtvd/m/order/offerOrderListConfig", { needs: "tabConfig" });
