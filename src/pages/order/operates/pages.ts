// Operations that have their own page.
import { $apis } from "@/apis";
import type { PageQuery } from "@/common/router";
import { goOtherPage, toast } from "@/common/utils";
import type { RouteKey } from "@/config/routes.config";
import { withLoadingMask } from "@/kit";
import { $store } from "@/store";
import type { Operation, Work } from "./work";

/** Returns an operation that opens a page, unless the engineer has opened another one while the servers were asked. */
export const openPage =
  (path: RouteKey, more: (work: Work) => PageQuery = () => ({})): Operation =>
  (work) => {
    if (work.isCurrentPage()) goOtherPage({ path, query: { orderNo: work.orderNo, ...more(work) } });
  };

/** Always opens the tab for reassigning, from where the engineer can switch to closing. */
export const openReassign = openPage("changeOrCloseOrder", () => ({ type: "applyReassign" }));

export const dispatchEngineer = openPage("orderAssign", ({ order, from }) => ({
  address: order.cityAddress || order.address,
  category: order.category,
  customerName: order.customerName,
  from,
  thirdPartyType: order.thirdPartyType,
}));

export const applyExtraFee: Operation = async (work) => {
  try {
    await withLoadingMask("加载中", () => $store.dispatch("getOrderIsCanApplyExtraFee", work.orderNo));
  } catch (reason) {
    if (typeof reason !== "string") throw reason;
    return toast(reason);
  }
  return openPage("extraFeeApplyIndex")(work);
};

export const applyParts: Operation = async (work) => {
  const { orderNo } = work;
  const { data } = await withLoadingMask("加载中", () => $apis.orderApplyPartsDetail({ orderNo }));
  const hasApplied = String(data.applyPartsStatus) !== "0";
  return openPage(hasApplied ? "applyPartsDetail" : "applyAccessories")(work);
};
