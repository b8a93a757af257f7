import { post } from "../endpoint";
import type { Flag } from "../records/common";
import type { NumberLike } from "../types";

export type PayMethod = "ALIPAY" | "WXPAY";

/** Returns the QR code with which the customer pays the call-out fee. `img` is valid for ten minutes. */
export const genDoorToDoorQrcodeApi = post<
  { orderNo: string; payMethod: PayMethod },
  { need: Flag; img: string; amount: NumberLike }
>("/tvd/apporder/genDoorToDoorQrcode", { loading: true, loadingTitle: "请求中" });
export const checkDoorFeeHasPaidApi = post<{ orderNo: string }, { hasPaid: Flag }>(
  "/tvd/apporder/checkDoorFeeHasPaid",
);
