/** Two marketplaces want to know what their customers paid the engineer himself. */
import type { WriteOffInfo } from "@/apis/catalogue";

const isPaid = ({ customerFeePaidFlag }: WriteOffInfo) => Number(customerFeePaidFlag) === 1;

/** The page reminds of it when it opens. */
export const remindsOfFees = (info: WriteOffInfo) =>
  !isPaid(info) &&
  Boolean(!info.pddHasAddAdditionalFee || !info.dyHasAddAdditionalFee || info.needCustomerExtraFeeInfo);

/** Without it the order cannot be handed in. */
export const lacksFeeRecord = (info: WriteOffInfo) =>
  !isPaid(info) &&
  Boolean(
    (info.isPddCustomerOrder && !info.pddHasAddAdditionalFee) ||
    (info.isDyOrder && !info.dyHasAddAdditionalFee),
  );
