/** Money that is paid outside the app. */
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { refuse } from "../refusal";
import { tradeStatus } from "../world/payments";

export default [
  answer(catalogue.queryWxPayJsApiParametersApi, ({ world, body: { key } }) => {
    const { amount, purpose } =
      world.payments.find((payment) => payment.key === key) ?? refuse("没有这笔付款");
    const signed = { nonceStr: key, package: `prepay_id=${key}`, signType: "RSA", paySign: "stand-in" };
    return { ...signed, timeStamp: String(Math.floor(world.now().getTime() / 1000)), amount, name: purpose };
  }),
  answer(catalogue.queryYsePayResultApi, ({ world, body }) => {
    const key = body.key ?? body.outTradeNo;
    return { trade_status: tradeStatus(world.payments.find((payment) => payment.key === key)) };
  }),
];
