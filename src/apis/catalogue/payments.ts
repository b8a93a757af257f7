import { post } from "../endpoint";
import type { NumberLike } from "../types";

/** Returns the data that WeChat needs for a payment. */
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

/** Returns the state of a payment, found by trade number or payment key: "TRADE_SUCCESS" after it was paid. */
export const queryYsePayResultApi = post<{ outTradeNo?: string; key?: string }, { trade_status: string }>(
  "/tvd/appauth/queryYsePayResult",
  { loading: true, loadingTitle: "查询结果中" },
);
