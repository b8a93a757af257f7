import { post, postWithoutArgs } from "../endpoint";
import type { Flag } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

export interface Coupon extends ServerRecord {
  name: string;
  valid_end: string;
  expired?: Flag;
  used_time?: string;
}

export const couponIndexApi = postWithoutArgs("/tvd/appcoupon/couponIndex");
export const couponDetailApi = post<{ type: NumberLike }, ServerList<Coupon>>("/tvd/appcoupon/couponDetail", {
  loading: true,
  loadingTitle: "获取信息中",
});
export const couponListApi = post<{ type: NumberLike; subType: "已使用" | "已过期" }, ServerList<Coupon>>(
  "/tvd/appcoupon/couponList",
  { loading: true, loadingTitle: "查询记录中" },
);
