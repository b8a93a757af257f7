// Payments outside the app.
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { refuse } from "../refusal";
import { findPayment, tradeStatus } from "../world/money/payments";

export default [
  answer(catalogue.queryWxPayJsApiParametersApi, ({ world, body: { key } }) => {
    const { amount, purpose } = findPayment(world, key) ?? refuse("没有这笔付款");
    const signed = { nonceStr: key, package: `prepay_id=${key}`, signType: "RSA", paySign: "stand-in" };
    return { ...signed, timeStamp: String(Math.floor(world.now().getTime() / 1000)), amount, name: purpose };
  }),
  answer(catalogue.queryYsePayResultApi, ({ world, body }) => ({
    trade_status: tradeStatus(findPayment(world, body.key ?? body.outTradeNo)),
  })),
];
