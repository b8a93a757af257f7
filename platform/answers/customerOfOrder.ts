// Corrections and notes that the engineer adds to an order.
import * as catalogue from "@/apis/catalogue";
import { answer, WithMessage } from "../answer";
import { addRemark, correctAddress, correctPhone } from "../world/ownOrders/corrections";

/**
 * Both corrections return what their world function gives back, whereas the remark call drops that
 * result and sends a fixed message.
 */
export default [
  answer(catalogue.modifyCustomerPhoneApi, ({ world, engineer, body }) =>
    correctPhone(world, engineer, body.orderNo, body.phone),
  ),
  answer(catalogue.editCustomerAddressApi, ({ world, engineer, body }) =>
    correctAddress(world, engineer, body),
  ),
  answer(catalogue.addServicesRemark, ({ world, engineer, body }) => {
    // Runs first, so an error thrown here prevents the message that the remark was added.
    addRemark(world, engineer, body.orderNo, body.remark);
    return new WithMessage("备注已添加", {});
  }),
];
