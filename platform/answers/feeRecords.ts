// Fees for which engineers can apply, and the list of their applications.
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { pageOf } from "../world/lists";
import { FEE_STATUS, feeRecord, feesOf, findFees, urgeReview } from "../world/ownOrders/feeRecords";
import { ownOrder } from "../world/ownOrders/moves";
import { claimRemoteFee, feeApplications, REMOTE_FEE } from "../world/ownOrders/remoteFees";

/**
 * The distance and the record id are converted to numbers before they reach the world functions.
 * The remote fee settings are the same for every order.
 */
export default [
  answer(catalogue.applyMoneyOperates, ({ world, engineer, body }) =>
    feeApplications(world, ownOrder(world, engineer, body.orderNo)),
  ),
  answer(catalogue.getApplyRemoteFeeConfig, () => REMOTE_FEE),
  answer(catalogue.applyRemoteFee, ({ world, engineer, body }) =>
    claimRemoteFee(world, ownOrder(world, engineer, body.orderNo), Number(body.distance), body.distancePic),
  ),

  answer(catalogue.applyExtraFeeListConfigApi, ({ world, engineer }) => {
    // Counts over all of the engineer's fees, regardless of any page or filter.
    const count = (wanted: string) =>
      feesOf(world, engineer).filter(({ status }) => status === wanted).length;
    // The labels map to values of FEE_STATUS, while the two counts compare the status names
    // "passed" and "refused".
    return {
      statusConfig: { 审核中: FEE_STATUS.underReview, 通过: FEE_STATUS.passed, 被驳回: FEE_STATUS.refused },
      passedRemind: count("passed"),
      rejectRemind: count("refused"),
    };
  }),
  answer(catalogue.applyExtraFeeListApi, ({ world, engineer, body, fileAddress }) => {
    // A page size of 10 applies only when the request gives none.
    const { page, pageSize = 10 } = body;
    // Filtering comes before paging, so pages are cut from the matches alone. Only the fees on the
    // page are then turned into records.
    const fees = pageOf(findFees(world, engineer, body), { page, pageSize });
    return { list: fees.map((fee) => feeRecord(world, fee, fileAddress)) };
  }),
  answer(catalogue.remindExtraFeeReviewApi, ({ world, engineer, body }) =>
    urgeReview(world, engineer, Number(body.id)),
  ),
];
