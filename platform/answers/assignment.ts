/*
 * Offers the candidates for an order and assigns it to one of them, chosen by mobile number; the
 * success message is built only after `assign` returns.
 */
import * as catalogue from "@/apis/catalogue";
import { answer, WithMessage } from "../answer";
import { assign, candidatesFor } from "../world/ownOrders/assignment";

export default [
  answer(catalogue.getDispatchMembersInfo, ({ world, engineer, body }) =>
    candidatesFor(world, engineer, body.orderNo),
  ),
  answer(
    catalogue.assignEngineer,
    ({ world, engineer, body }) =>
      new WithMessage("指派成功", assign(world, engineer, body.orderNo, body.mobile)),
  ),
];
