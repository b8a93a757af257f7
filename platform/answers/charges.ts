// Charges that the engineer collects from the customer at the door.
import * as catalogue from "@/apis/catalogue";
import { answer, type Call } from "../answer";
import { customerCode } from "../qrPicture";
import {
  chargeCustomer,
  chargeMaterials,
  hasReceived,
  hasReceivedMaterials,
  needNoMaterials,
  recordCharge,
  REFITS,
} from "../world/ownOrders/charges";
import { orderFor, ownOrder } from "../world/ownOrders/moves";

/**
 * Names only what the two helpers below read, so handlers of different endpoints can pass their
 * whole call as long as its body has an `orderNo`.
 */
type Asked = Pick<Call<{ orderNo: string }>, "world" | "engineer" | "body">;

const orderAsked = ({ world, engineer, body }: Asked) => ownOrder(world, engineer, body.orderNo);
/**
 * Handlers that record, start or waive a charge use this lookup; the two that only ask whether
 * money was received use `orderAsked`.
 */
const orderAtTheDoor = ({ world, engineer, body }: Asked) =>
  orderFor(world, engineer, body.orderNo, "complete");

/**
 * A missing or empty `refitAmount` is recorded as "0".
 */
export default [
  answer(catalogue.getRefitFeeConfigApi, () => ({ config: REFITS, priceEdit: 1 })),
  answer(catalogue.orderChargeRecordApi, (asked) =>
    recordCharge(orderAtTheDoor(asked), String(asked.body.refitAmount || 0)),
  ),
  answer(catalogue.getCustomerChargeQrcodeApi, async (asked) => {
    // The rest pattern keeps the payment out of the answer: only its key goes into the QR code,
    // while the remaining fields are returned beside the address.
    const { payment, ...amounts } = chargeCustomer(asked.world, orderAtTheDoor(asked));
    return { url: await customerCode(asked, "charge", payment.key), ...amounts };
  }),
  answer(catalogue.getCustomerChargeResApi, (asked) => ({ hasReceived: hasReceived(orderAsked(asked)) })),

  answer(catalogue.getChargingStationFeeQrCodeApi, async (asked) => {
    // The amount may arrive as a number or a text and is passed on as text.
    const payment = chargeMaterials(asked.world, orderAtTheDoor(asked), String(asked.body.amount));
    return { url: await customerCode(asked, "charge", payment.key) };
  }),
  answer(catalogue.getCharginStationFeeResApi, (asked) => ({
    hasReceived: hasReceivedMaterials(orderAsked(asked)),
  })),
  answer(catalogue.markChargingStationFeeApi, (asked) => needNoMaterials(orderAtTheDoor(asked))),
];
