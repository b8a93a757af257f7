/** Money that is paid outside the app. */
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { tradeStatus } from "../world/payments";

export default [
  answer(catalogue.queryYsePayResultApi, ({ world, body }) => {
    const key = body.key ?? body.outTradeNo;
    return { trade_status: tradeStatus(world.payments.find((payment) => payment.key === key)) };
  }),
];
