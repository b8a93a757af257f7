import { getCurrentPages } from "@/kit/pages/stack";
import { post, postBare } from "../endpoint";
import type { Flag, JsonText, Paging } from "../records/common";
import type { HallOrder, HallOrderDetail, Order } from "../records/order";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

// The order hall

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
export const getCareFreeOrderCountsApi = postBare("/tvd/apporder/getCareFreeOrderCounts");

/** What the lists can be searched by: texts shown to values sent. */
export type HallSearchConfig = Partial<
  Record<"serviceCategoryList" | "serviceAreaList" | "orderByList", Record<string, NumberLike>>
>;
export const getOfferOrderListConfigApi = postBare<HallSearchConfig>("/tvd/apporder/getOfferOrderListConfig");

export interface SmallClassLesson {
  question: string;
  answer: string;
  tip: string;
}

export interface SmallClassNotice {
  showSmallClass: Flag;
  smallClassContent: ServerList<SmallClassLesson>;
}

export const getSmallClassNoticeApi = postBare<SmallClassNotice>("/tvd/apporder/getSmallClassNotice");

/** Other pages renew these figures too, and are not to be covered by a mask. */
const maskInHall = (loadingTitle: string) => () => ({
  loading: getCurrentPages().at(-1)?.route.includes("/order/task") ?? false,
  loadingTitle,
});

/** One `<tab key>Count` for each tab. */
export const getTaskCountsApi = post<void, Record<string, NumberLike>>(
  "/tvd/apporder/getTaskCounts",
  maskInHall("任务类型请求中"),
);

/** Besides these fields, the keys of the tab's active filters. */
export const getOrderTaskList = post<
  Paging & { taskType: string; [filter: string]: NumberLike },
  { tasks: ServerList<Order> }
>("/tvd/apporder/orderTaskList", maskInHall("任务列表请求中"));

// Taking an order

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

export interface Quote {
  id: NumberLike;
  /** Empty until a card was spent on it. */
  amount?: NumberLike | null;
  engineerName?: string;
  finishedOrders?: NumberLike;
  hasDeposit?: Flag;
  /** He has passed the lessons of the category. */
  hasPassedClass?: Flag;
}

export interface OfferEngineers {
  engineers: ServerList<Quote>;
  seeOfferCouponDetail: { count: NumberLike; latestValidEnd?: string };
}

export const getOfferEngineersApi = post<{ orderNo: string }, OfferEngineers>(
  "/tvd/apporder/getOfferEngineers",
  { loading: true, loadingTitle: "获取报价师傅中" },
);

/** Spends a card to see what another engineer offers. */
export const seeOfferAmountApi = post<{ orderNo: string; offerId: NumberLike }, { offerAmount: NumberLike }>(
  "/tvd/apporder/seeOfferAmount",
  { loading: true, loadingTitle: "获取报价中" },
);
export const countOfferPageClickApi = post<ServerRecord>("/tvd/apporder/countOfferPageClick", {
  showFailToast: false,
});

/** Accepts an order that was dispatched to the engineer. */
export const acceptOrder = post<{ orderNo: string }>("/tvd/apporder/acceptOrder", {
  loading: true,
  loadingTitle: "接单中",
});

/** `orderNos` joined by commas. */
export const acceptOrders = post<{ orderNos: string }>("/tvd/apporder/acceptOrders", {
  loading: true,
  loadingTitle: "接单中",
});

export type RefuseBody =
  /** `refuseText` goes with reason "4". */
  | { orderNo: string; refuseNum: string; refuseText?: string }
  /** An order that was accepted before. */
  | { orderNo: string; refuseText: string; operate: "giveUp" };

export const refuseOrder = post<RefuseBody>("/tvd/apporder/refuseOrder", {
  loading: true,
  loadingTitle: "正在请求中",
});
