/** What an engineer may apply for beyond an order's price, and what became of it. */
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { FEE_STATUS, feeRecord, feesOf, urgeReview } from "../world/ownOrders/feeRecords";
import { ownOrder } from "../world/ownOrders/moves";
import { claimRemoteFee, feeApplications, REMOTE_FEE } from "../world/ownOrders/remoteFees";

export default [
  answer(catalogue.applyMoneyOperates, ({ world, engineer, body }) =>
    feeApplications(world, ownOrder(world, engineer, body.orderNo)),
  ),
  answer(catalogue.getApplyRemoteFeeConfig, () => REMOTE_FEE),
  answer(catalogue.applyRemoteFee, ({ world, engineer, body }) =>
    claimRemoteFee(world, ownOrder(world, engineer, body.orderNo), Number(body.distance), body.distancePic),
  ),

  answer(catalogue.applyExtraFeeListConfigApi, ({ world, engineer }) => {
    const count = (wanted: string) =>
      feesOf(world, engineer).filter(({ status }) => status === wanted).length;
    return {
      statusConfig: { 审核中: FEE_STATUS.underReview, 通过: FEE_STATUS.passed, 被驳回: FEE_STATUS.refused },
      passedRemind: count("passed"),
      rejectRemind: count("refused"),
    };
  }),
  answer(catalogue.applyExtraFeeListApi, ({ world, engineer, body, fileAddress }) => {
    const { status, orderNo, page = 1, pageSize = 10 } = body;
    const found = feesOf(world, engineer).filter(
      (fee) =>
        (!status || FEE_STATUS[fee.status] === Number(status)) && (!orderNo || fee.orderNo === orderNo),
    );
    const start = (Number(page) - 1) * Number(pageSize);
    const list = found.slice(start, start + Number(pageSize));
    return { list: list.map((fee) => feeRecord(world, fee, fileAddress)) };
  }),
  answer(catalogue.remindExtraFeeReviewApi, ({ world, engineer, body }) =>
    urgeReview(world, engineer, Number(body.id)),
  ),
];
