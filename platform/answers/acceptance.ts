// The customer accepts, signs and reviews finished work.
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { customerCode } from "../qrPicture";
import {
  acceptanceOf,
  checkTypeOf,
  codelessOf,
  hasCodelessDeposit,
  partnerState,
  sendWriteOffCode,
  takeReview,
} from "../world/ownOrders/acceptance";
import { ownOrder } from "../world/ownOrders/moves";
import { drawSignSheet } from "../world/signSheet";

/**
 * Handlers that have the found order read its state, such as `acceptanceOf(...)`, and turn
 * booleans into the 1 or 0 that the answer carries. `sendWriteOffCode` and `takeReview` get the
 * bare order number together with the engineer instead. `queryForceWriteOffInfoApi` needs no
 * order, because the remaining times and the deposit belong to the engineer.
 */
export default [
  answer(catalogue.getCustomerCheckConfigApi, async (call) => {
    // The code below is keyed by the number of the order that was found, not by the text that was
    // sent.
    const order = ownOrder(call.world, call.engineer, call.body.orderNo);
    return {
      checkType: checkTypeOf(order),
      qrCode: await customerCode(call, "acceptance", order.orderNo),
    };
  }),
  answer(catalogue.getCustomerCheckResultApi, ({ world, engineer, body }) => ({
    customerConfirmed: acceptanceOf(ownOrder(world, engineer, body.orderNo)).isAccepted ? 1 : 0,
  })),

  answer(catalogue.checkTmOrderThirdWriteOff, ({ world, engineer, body }) =>
    partnerState(ownOrder(world, engineer, body.orderNo)),
  ),
  answer(catalogue.sendWriteOffCode, ({ world, engineer, body }) =>
    sendWriteOffCode(world, engineer, body.orderNo, body.acceptWriteOffPhone),
  ),
  answer(catalogue.queryForceWriteOffInfoApi, ({ engineer }) => ({
    leftTimes: codelessOf(engineer).leftTimes,
    depositAmountFlag: hasCodelessDeposit(engineer) ? 1 : 0,
  })),

  answer(catalogue.generateSignSheetImgApi, ({ world, engineer, body, fileAddress }) => {
    // The result is dropped on purpose: `drawSignSheet` gets only the world and the body, so this
    // lookup is the one step here that ties the order to the calling engineer.
    ownOrder(world, engineer, body.orderNo);
    return { url: fileAddress(drawSignSheet(world, body)) };
  }),

  answer(catalogue.queryOrderFiveStarPicApi, ({ world, engineer, body }) => ({
    pic: acceptanceOf(ownOrder(world, engineer, body.orderNo)).guidePicture,
  })),
  answer(catalogue.addThirdpartyFiveStarPicApi, ({ world, engineer, body }) =>
    takeReview(world, engineer, body.orderNo, body.pic),
  ),
];
