import { $apis } from "@/apis";
import type { DoorSignInInfo } from "@/apis/catalogue";
import { $store } from "@/store";

/** Loads what an order needs for the sign-in at the door. Alipay's face check is not requested on Huawei phones. */
export async function signPageInfo(orderNo: string): Promise<DoorSignInInfo> {
  const canOpenAlipay = String($store.state.systemInfo.brand ?? "").toLowerCase() === "huawei" ? 0 : 1;
  return (await $apis.signPageInfoApi({ orderNo, canOpenAlipay })).data ?? {};
}
