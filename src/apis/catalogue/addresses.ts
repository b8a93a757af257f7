import { post } from "../endpoint";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

export interface DeliveryAddress {
  id: NumberLike;
  name: string;
  mobile: string;
  city: string;
  address: string;
  /** 1 for the default address. */
  default?: NumberLike;
}

export const addressListApi = post<void, ServerList<DeliveryAddress>>("/tvd/apppartsmall/addressList", {
  loading: true,
  loadingTitle: "获取中",
});

/** Changes an address, or adds one if there is no `id`. */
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
