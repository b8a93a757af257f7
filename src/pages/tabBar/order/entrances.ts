import {
  getLinkToMh5,
  goLoginPageByIsCustomer,
  goOtherPage,
  onClickBannerSkip,
  sendFrontendUserRouterClickPoint,
} from "@/common/utils";
import { rpx } from "@/kit";
import { $mAssetsPath } from "@/config/assets.config";
import type { RouteKey } from "@/config/routes.config";

/** Orders that need attention, by reason. `key` names the count. */
export const warnings = [
  { key: "timeout", name: "超时", picture: $mAssetsPath.order_case1Png },
  { key: "willTimeout", name: "即将超时", picture: $mAssetsPath.order_case2Png },
  { key: "channelRefund", name: "退款管理", picture: $mAssetsPath.order_case7Png },
  { key: "urge", name: "催单", picture: $mAssetsPath.order_case3Png },
  { key: "offerOrderListCount", name: "报价记录", picture: $mAssetsPath.order_case4Png },
  { key: "applyExtraFee", name: "异常费用", picture: $mAssetsPath.order_case9Png },
  { key: "logisticsReturn", name: "旧件寄回", picture: $mAssetsPath.order_case6Png },
  { key: "afterSalesComplaintCount", name: "投诉售后", picture: $mAssetsPath.order_case10Png },
] as const;

/** Pages of the app that tiles open, by the key of the tile. */
const pages: Record<string, RouteKey | undefined> = {
  offerOrderListCount: "offerOrderRecordList",
  planningList: "planningList",
  logisticsReturn: "oldPartSendBackList",
  applyExtraFee: "extraFeeList",
};

/** Pages of the platform's web front end that tiles open, by the key of the tile. */
const webPages: Record<string, string> = {
  lockPriorityServiceSetting: "lockPriorityServiceSetting",
  afterSalesComplaintCount: "complaintList",
};

/** Opens the page for a tile's key. Keys without a page of their own open a list of orders. */
export function gotoList(key: string) {
  if (goLoginPageByIsCustomer()) return;
  sendFrontendUserRouterClickPoint({
    pointsData: { type: "orderHallClick", remark: "订单大厅入口点击", pointData: { type: key } },
  });
  const webPage = webPages[key];
  if (webPage) return onClickBannerSkip({ link: getLinkToMh5({ page: webPage }) });
  const path = pages[key];
  goOtherPage(path ? { path } : { path: "result", query: { orderTypeLimit: key } });
}

/** Returns the font size of a count, so that long ones fit into the tile; undefined if there is nothing to count. */
export function figureSize(count: unknown): string | undefined {
  const digits = String(count || "").length;
  if (!digits) return undefined;
  return rpx({ 4: 60, 5: 48 }[digits] ?? 76);
}
