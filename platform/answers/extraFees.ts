// Extra fees: their settings, fees not submitted yet, and applications.
import * as catalogue from "@/apis/catalogue";
import type { SentFee } from "@/apis/catalogue";
import { answer, type Call } from "../answer";
import { customerCode } from "../qrPicture";
import { applyForFees, chargeFees, feeSettings, pendingFees } from "../world/ownOrders/extraFees";
import { ownOrder } from "../world/ownOrders/moves";

/**
 * Lists only what orderAsked needs, so handlers with larger bodies can pass their whole call.
 */
type Asked = Pick<Call<{ orderNo: string }>, "world" | "engineer" | "body">;

/**
 * Finds the order for the settings and the pending fees; applyForFees and chargeFees take the
 * order number instead.
 */
const orderAsked = ({ world, engineer, body }: Asked) => ownOrder(world, engineer, body.orderNo);
/**
 * Absent or empty feeData counts as no fees. Malformed JSON throws, and the cast does not check
 * the shape of the entries.
 */
const feesIn = (feeData?: string) => JSON.parse(feeData || "[]") as SentFee[];

export default [
  answer(catalogue.getApplyExtraFeeConfig, (asked) => feeSettings(orderAsked(asked), "platform")),
  answer(catalogue.getCustomerExtraFeeConfig, (asked) => feeSettings(orderAsked(asked), "customer")),

  answer(catalogue.saveTempExtraFeeInfoApi, (asked) => {
    // Writes straight into the object from pendingFees, under the fee type. The next call reads
    // the same key, so pendingFees must hand out the stored object and not a copy.
    pendingFees(orderAsked(asked))[asked.body.type] = asked.body.info;
  }),
  answer(catalogue.getTempExtraFeeInfoApi, (asked) => ({
    info: pendingFees(orderAsked(asked))[asked.body.type],
  })),

  answer(catalogue.applyExtraFee, ({ world, engineer, body }) =>
    applyForFees(world, engineer, body.orderNo, feesIn(body.feeData)),
  ),
  answer(catalogue.applyCustomerExtraFeeApi, async (asked) => {
    const { world, engineer, body } = asked;
    // The charge must exist before the code is drawn, since its key goes into the picture and is
    // also returned as outTradeNo.
    const { payment, fees } = chargeFees(world, engineer, body.orderNo, feesIn(body.feeData));
    const { key } = payment;
    // A fee is shown under its subReason, or under reasonName if that is empty.
    return {
      customerPayQrCode: await customerCode(asked, "charge", key),
      customerFeeList: fees.map(({ reasonName, subReason, amount }) => ({
        name: subReason || reasonName,
        amount,
      })),
      outTradeNo: key,
    };
  }),
];
