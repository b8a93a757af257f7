import { post } from "../endpoint";
import type { NumberLike } from "../types";

/** What WeChat wants to know of the payment. */
export const queryWxPayJsApiParametersApi = post<
  { key: string },
  {
    timeStamp: string;
    nonceStr: string;
    package: string;
    signType: string;
    paySign: string;
    amount: NumberLike;
    name: string;
  }
>("/tvd/appauth/queryWxPayJsApiParameters", { loading: true, loadingTitle: "信息获取中" });

/** By trade number or by payment key; "TRADE_SUCCESS" once paid. */
export const queryYsePayResultApi = post<{ outTradeNo?: string; key?: string }, { trade_status: string }>(
  "/tvd/appauth/queryYsePayResult",
  { loading: true, loadingTitle: "查询结果中" },
);
