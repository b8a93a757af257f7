import { post } from "../endpoint";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

export interface DeliveryAddress {
  id: NumberLike;
  name: string;
  mobile: string;
  city: string;
  address: string;
  /** 1: the usual one. */
  default?: NumberLike;
}

export const addressListApi = post<void, ServerList<DeliveryAddress>>("/tvd/apppartsmall/addressList", {
  loading: true,
  loadingTitle: "获取中",
});

/** Without an id it adds an address. */
export const editAddressApi = post<
  Pick<DeliveryAddress, "name" | "mobile" | "city" | "address"> & Partial<{ id: NumberLike }>
>("/tvd/apppartsmall/editAddress", { loading: true, loadingTitle: "设置中" });
export const setDefaultAddressApi = post<{ id: NumberLike }>("/tvd/apppartsmall/setDefaultAddress", {
  loading: true,
  loadingTitle: "设置中",
});
export const deleteAddressApi = post<{ id: NumberLike }>("/tvd/apppartsmall/deleteAddress", {
  loading: true,
  loadingTitle: "删除中",
});
