// Two marketplaces require a record of what their customers paid directly to the engineer.
import type { WriteOffInfo } from "@/apis/catalogue";

const isPaid = ({ customerFeePaidFlag }: WriteOffInfo) => Number(customerFeePaidFlag) === 1;

/** Returns whether to remind the engineer of the fee record when the completion page opens. */
export const remindsOfFees = (info: WriteOffInfo) =>
  !isPaid(info) &&
  Boolean(!info.pddHasAddAdditionalFee || !info.dyHasAddAdditionalFee || info.needCustomerExtraFeeInfo);

/** Returns whether a required fee record is missing, without which the order cannot be completed. */
export const lacksFeeRecord = (info: WriteOffInfo) =>
  !isPaid(info) &&
  Boolean(
    (info.isPddCustomerOrder && !info.pddHasAddAdditionalFee) ||
    (info.isDyOrder && !info.dyHasAddAdditionalFee),
  );
