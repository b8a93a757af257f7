// Booking a visit with the customer, and changing it.
import * as catalogue from "@/apis/catalogue";
import { answer, WithMessage } from "../answer";
import { bookVisit } from "../world/ownOrders/booking";
import { ownOrder } from "../world/ownOrders/moves";
import { CHANGE_REASONS, expectedVisit, readNoticesOf, visitOperates } from "../world/ownOrders/visiting";

export default [
  answer(catalogue.getAppointPageOperatesApi, ({ world, engineer, body }) =>
    visitOperates(world, engineer, body.orderNo),
  ),
  answer(catalogue.getCustomerExpectedTime, ({ world, engineer, body }) =>
    expectedVisit(world, engineer, body.orderNo),
  ),
  answer(catalogue.getChangeAppointReasonsApi, () => ({ reasons: CHANGE_REASONS })),
  answer(catalogue.readAppointNotifyApi, ({ engineer, body }) => {
    readNoticesOf(engineer)[body.type] = true;
  }),
  answer(
    catalogue.appointOrder,
    ({ world, engineer, body }) => new WithMessage("预约成功", bookVisit(world, engineer, body)),
  ),
  // Saves nothing: the platform records the call itself when the phone dials its number.
  answer(catalogue.saveClickCallRecordApi, ({ world, engineer, body }) => {
    ownOrder(world, engineer, body.orderNo);
  }),
];
