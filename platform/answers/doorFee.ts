// The visit fee, which customers pay for some repairs.
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { customerCode } from "../qrPicture";
import { chargeVisit, hasPaidForVisit, owesForVisit } from "../world/ownOrders/doorFee";
import { ownOrder } from "../world/ownOrders/moves";

export default [
  answer(catalogue.genDoorToDoorQrcodeApi, async (asked) => {
    // The whole call is kept as well, because customerCode takes it as an argument.
    const { world, engineer, body } = asked;
    const order = ownOrder(world, engineer, body.orderNo);
    // Returns before chargeVisit, so asking for a code creates no charge when nothing is owed. The
    // reply keeps the same three fields.
    if (!owesForVisit(order)) return { need: false, img: "", amount: 0 };
    // The charge comes before the picture because its key goes into the customer's code.
    const { key, amount } = chargeVisit(world, order);
    const img = await customerCode(asked, "doorFee", key);
    return { need: true, img, amount };
  }),
  answer(catalogue.checkDoorFeeHasPaidApi, ({ world, engineer, body }) => ({
    hasPaid: hasPaidForVisit(ownOrder(world, engineer, body.orderNo)),
  })),
];
