// Calls to the customer, and screenshots that prove them.
import * as catalogue from "@/apis/catalogue";
import { answer, WithMessage } from "../answer";
import { appointInfo, callFrom, proveCall, realNumber, visitDays } from "../world/ownOrders/calls";
import { reportNoContact } from "../world/ownOrders/moves";

/**
 * When contact fails, `||` prefers the engineer's `remark` and falls back to `failedReason` if the
 * remark is missing or empty.
 */
export default [
  answer(catalogue.getAppointMembersAndMobile, ({ world, engineer, body }) =>
    appointInfo(world, engineer, body.orderNo),
  ),
  answer(catalogue.changeMobile, ({ world, engineer, body }) => {
    callFrom(world, engineer, body.orderNo, body.newMobile);
    return new WithMessage("主叫号码已修改", {});
  }),
  answer(catalogue.getMonthAppointOrderStatistics, ({ world, engineer, body }) => {
    // The app's field names are mapped to the shorter ones that `visitDays` takes. The id may
    // arrive as a number or a text, so it is made a text: 12 becomes "12".
    const { engineerId, startTime: from, endTime: to } = body;
    return visitDays(world, engineer, { engineerId: String(engineerId), from, to });
  }),
  answer(catalogue.validateCallingRecord, ({ world, engineer, body }) => {
    // Whatever `proveCall` returns is not passed on; the app gets an empty object.
    proveCall(world, engineer, body);
    return {};
  }),
  answer(catalogue.getActualCustomerPhone, ({ world, engineer, body }) => ({
    customerPhone: realNumber(world, engineer, body.orderNo),
  })),
  answer(catalogue.appointFailed, ({ world, engineer, body }) =>
    reportNoContact(world, engineer, body.orderNo, body.remark || body.failedReason),
  ),
];
