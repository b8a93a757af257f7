import { post } from "../endpoint";
import type { Flag, JsonText } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";
import type { PayMethod } from "./doorFee";

/** Returns the modifications that the customer can be charged for, with their prices. */
export const getRefitFeeConfigApi = post<
  { orderNo: string },
  { config: ServerList<{ key: string; name: string; price: NumberLike }>; priceEdit: Flag }
>("/tvd/apporder/getRefitFeeConfig");

/** Records what the customer has to pay. Call it before `getCustomerChargeQrcodeApi`. `pics` are object keys. */
export const orderChargeRecordApi = post<{
  orderNo: string;
  refitAmount: NumberLike;
  remark?: string;
  pics?: JsonText<string[]>;
}>("/tvd/apporder/orderChargeRecord", { loading: true, loadingTitle: "提交中" });
export const getCustomerChargeQrcodeApi = post<
  { orderNo: string },
  { url: string; baseAmount: NumberLike; refitAmount: NumberLike }
>("/tvd/apporder/getCustomerChargeQrcode", { loading: true, loadingTitle: "生成中" });
export const getCustomerChargeResApi = post<{ orderNo: string }, { hasReceived: Flag }>(
  "/tvd/apporder/getCustomerChargeRes",
  { loading: true, loadingTitle: "查询中" },
);

export interface ChargingStationFeeBody {
  orderNo: string;
  /** The price of the materials, with at most two decimals. */
  amount: NumberLike;
  remark: string;
  /** Object keys of the photos; may be empty. */
  pic: JsonText<string[]>;
  payMethod: PayMethod;
}

/** Returns the QR code with which the customer pays the materials for a charging pile. */
export const getChargingStationFeeQrCodeApi = post<ChargingStationFeeBody, { url: string }>(
  "/tvd/apporder/getChargingStationFeeQrCode",
  { loading: true, loadingTitle: "生成中" },
);
export const getCharginStationFeeResApi = post<{ orderNo: string }, { hasReceived: Flag }>(
  "/tvd/apporder/getCharginStationFeeRes",
  { loading: true, loadingTitle: "查询中" },
);

/** Records that the customer does not have to pay for materials. */
export const markChargingStationFeeApi = post<{ orderNo: string }>("/tvd/apporder/markChargingStationFee", {
  loading: true,
  loadingTitle: "提交中",
});
