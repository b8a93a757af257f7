// Two marketplaces require a record of what their customers paid directly to the engineer.
import type { WriteOffInfo } from "@/apis/catalogue";

const isPaid = ({ customerFeePaidFlag }: WriteOffInfo) => Number(customerFeePaidFlag) === 1;

/** Returns whether to remind the engineer of this record when the page opens. */
export const remindsOfFees = (info: WriteOffInfo) =>
  !isPaid(info) &&
  Boolean(!info.pddHasAddAdditionalFee || !info.dyHasAddAdditionalFee || info.needCustomerExtraFeeInfo);

/** Returns whether a required record is missing, without which the order cannot be submitted. */
export const lacksFeeRecord = (info: WriteOffInfo) =>
  !isPaid(info) &&
  Boolean(
    (info.isPddCustomerOrder && !info.pddHasAddAdditionalFee) ||
    (info.isDyOrder && !info.dyHasAddAdditionalFee),
  );
