import { post, postWithoutArgs } from "../endpoint";
import type { Flag, JsonText, Paging } from "../records/common";
import type { HallOrder, HallOrderDetail } from "../records/order";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

/** Winners, a line each. */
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

/** One page of a tab, or the one order named by `orderNo`, to renew its card. */
export type HallListBody = (Paging & HallSearch) | { orderNo: string };

export interface HallSearch {
  serviceCategoryList?: JsonText<NumberLike[]>;
  serviceAreaList?: JsonText<NumberLike[]>;
  /** At most one. */
  orderByField?: NumberLike[];
  /** 1: only orders that wait for another offer. */
  reOffer?: NumberLike;
}

export interface HallList {
  orders: ServerList<HallOrder>;
  /** Time until the engineer may take orders again after refusing some. */
  closeCareFreeLeftTime?: string;
}

/** The fixed-price orders. */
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

/** What the lists can be searched by: texts shown to values sent. */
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
  /** Page of the web front end about contract service in this category. */
  orderCategoryContractServicePage?: string;
}

export const getOfferOrderDetailApi = post<
  { orderNo: string; from?: string; type?: "exclusive" },
  HallOrderAnswer
>("/tvd/apporder/getOfferOrderDetail", { loading: true, loadingTitle: "获取详情中", showFailToast: false });

/** The order's present card, as the only entry. */
export const getOrderInfoApi = post<{ orderNo: string; type: "offer" }, ServerList<HallOrder>>(
  "/tvd/apporder/getOrderInfo",
);

/** Takes an order of the hall at its fixed price. */
export const grabOrder = post<{ orderNo: string }>("/tvd/apporder/grabOrder", {
  loading: true,
  loadingTitle: "一口价中",
});

/** Makes an offer, or changes the one that was made. */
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

/** Answers the merchant's counter-price `id`. */
export const reviewOfferNegotiateApi = post<{ id: NumberLike; agree: 0 | 1 }>(
  "/tvd/apporder/reviewOfferNegotiate",
);

/** Answers the bargain `id`; agreeing takes the order. */
export const reviewExclusiveBargain = post<{ id: NumberLike; agree: 0 | 1 }>(
  "/tvd/apporder/reviewExclusiveBargain",
  { loading: true, loadingTitle: "提交中..." },
);

export const countOfferPageClickApi = post<ServerRecord>("/tvd/apporder/countOfferPageClick", {
  showFailToast: false,
});

/** `orderNos` joined by commas. */
export const acceptOrders = post<{ orderNos: string }>("/tvd/apporder/acceptOrders", {
  loading: true,
  loadingTitle: "接单中",
});

/** Why the engineer may not take orders; no `desc`, no warning. */
export const queryServiceBlackInfoApi = postWithoutArgs<{
  desc?: string;
  endTime?: string;
  needExam?: NumberLike;
  warningId?: NumberLike;
}>("/tvd/appdata/queryServiceBlackInfo");

export const offerOrderListConfigApi = postWithoutArgs<{
  tabConfig: ServerList<ServerRecord & { key: string }>;
}>("/jtvd/m/order/offerOrderListConfig");
