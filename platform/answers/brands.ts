// Additional requirements of some brands and of the platform's review.
import * as catalogue from "@/apis/catalogue";
import type { GongniuReport } from "@/apis/catalogue";
import { answer, WithMessage } from "../answer";
import { correctSerial, finishReviewOf } from "../world/ownOrders/finishReview";
import { gongniuRepairOf, mayChangeReport, saveGongniuReport } from "../world/ownOrders/gongniuRepairs";
import { orderFor, ownOrder } from "../world/ownOrders/moves";
import { noticeOf, signNotice } from "../world/ownOrders/serviceNotice";
import { EXAMPLE_PICTURE } from "../world/pictures";

/**
 * Report data crosses the wire as JSON text. `saveGongniuRepairInfoApi` looks up the order first
 * and then parses, so invalid text throws before `saveGongniuReport` is called; the cast to
 * `GongniuReport` checks nothing at run time.
 */
export default [
  answer(
    catalogue.getConsentSheet,
    ({ world, engineer, body }) => noticeOf(ownOrder(world, engineer, body.orderNo)).pages,
  ),
  answer(catalogue.confirmConsentSheet, ({ world, engineer, body }) => {
    // Signing gets its order from `orderFor` with "complete", whereas the other handlers in this
    // list use `ownOrder`. The message follows only if `signNotice` returns normally.
    signNotice(orderFor(world, engineer, body.orderNo, "complete"), body.signUrl);
    return new WithMessage("签署成功", {});
  }),

  answer(catalogue.getGongniuRepairConfigApi, ({ world, engineer, body }) => {
    // The order is looked up once, and both the right to edit and the product list come from it.
    const order = ownOrder(world, engineer, body.orderNo);
    return { canEdit: mayChangeReport(order) ? 1 : 0, list: gongniuRepairOf(order).products };
  }),
  answer(
    catalogue.getGongniuRepairInfoApi,
    ({ world, engineer, body }) => gongniuRepairOf(ownOrder(world, engineer, body.orderNo)).report,
  ),
  answer(catalogue.saveGongniuRepairInfoApi, ({ world, engineer, body }) =>
    saveGongniuReport(ownOrder(world, engineer, body.orderNo), JSON.parse(body.repairInfo) as GongniuReport),
  ),

  answer(catalogue.getFinishReviewRejectInfoApi, ({ world, engineer, body, origin }) => {
    // The stored `reason` is sent as `rejectReason`. The example picture gets the caller's origin
    // in front, which makes it a full address.
    const { reason, sn } = finishReviewOf(ownOrder(world, engineer, body.orderNo));
    return { rejectReason: reason, sn, examplePic: origin + EXAMPLE_PICTURE };
  }),
  answer(catalogue.submitFinishReviewSnApi, ({ world, engineer, body }) =>
    correctSerial(ownOrder(world, engineer, body.orderNo), body.sn),
  ),
];
