import { post } from "../endpoint";
import type { Flag, JsonText } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

/** A group of photos that have to prove an extra fee. */
export interface FeeProof {
  /** The field name under which the photos are sent. */
  key: string;
  title: string;
  isRequired?: Flag;
  examplePic?: string;
  hint?: string;
}

export interface FeeReason {
  type: string;
  desc: string;
  /** The fixed amount; missing or 0 if the engineer enters the amount. */
  money?: NumberLike;
}

/**
 * Settings for the extra fees that the platform or the customer pays. Unless a field says otherwise, keys are reasons
 * for a fee.
 */
export interface ExtraFeeConfig {
  config?: ServerList<FeeReason>;
  /** For each reason for a fee, the prices by sub-reason. */
  subReasonConfig?: Record<string, Record<string, NumberLike>> | null;
  /** The photos that each reason needs; `default` is for all other reasons. */
  extraConfig?: Record<string, ServerList<FeeProof>> | never[] | null;
  remarkHintConfig?: Record<string, string> | null;
  /** Example photos by the name of the reason. */
  premiumPicConfig?: Record<string, string> | null;
  /** Names of the reasons that are charged per piece. */
  batchHintExtraFeeList?: ServerList<string>;
  /** Price per piece for the reason `bigChange` if there are two or more. */
  multiLockBigChangePrice?: NumberLike;
  tabs?: ServerList<{ key: string; name: string }>;
  category?: NumberLike;
  contactMobile?: string;
  chooseFromAlbum?: Flag;
  /** The reduced commission on fees that the customer pays: 6 or "6%". */
  customerFeeTaxRate?: NumberLike;
  productBatch?: NumberLike;
  showTmallNewCategoryFeeConfig?: Flag;
  /** Name of the picture that shows the standard fees on their own page. */
  extraFeePicName?: string;
}

/** A fee that the engineer applies for. Each group of photos is a further field, with object keys as JSON. */
export interface SentFee extends ServerRecord {
  reason: string;
  remark: string;
  /** The whole amount, or the price per piece if `addFeeBatch` contains the number of pieces. */
  amount: NumberLike;
  subReason?: string;
  signature?: string;
  appointParams?: SecondVisit | null;
  extraSize?: number;
  addFeeBatch?: number;
}

/** The next visit, if the customer was not at home. */
export interface SecondVisit {
  engineerName: string;
  engineerMobile: string;
  /** The day of the visit, such as "2024-05-20". */
  date: string;
  /** Key of the visit period. */
  time: string;
}

export const getApplyExtraFeeConfig = post<{ orderNo: string }, ExtraFeeConfig>(
  "/tvd/apporder/getApplyExtraFeeConfig",
  { loading: true, loadingTitle: "请求中" },
);
export const applyExtraFee = post<{ orderNo: string; feeData: JsonText<SentFee[]> }>(
  "/tvd/apporder/applyExtraFee",
  { loading: true, loadingTitle: "请求中" },
);

export const getPayOutDetail = post<ServerRecord>("/tvd/apporder/getPayOutDetail");

interface FeeDraft {
  orderNo: string;
  type: "platform" | "customer";
}

/** Saves the fees that the engineer has not submitted yet. */
export const saveTempExtraFeeInfoApi = post<FeeDraft & { info: JsonText<ServerRecord[]> }>(
  "/tvd/apporder/saveTempExtraFeeInfo",
);
export const getTempExtraFeeInfoApi = post<FeeDraft, { info?: JsonText<ServerRecord[]> }>(
  "/tvd/apporder/getTempExtraFeeInfo",
  { hideNetError: true, showFailToast: false },
);

/** Returns the fees that the customer can be charged. */
export const getCustomerExtraFeeConfig = post<{ orderNo: string }, ExtraFeeConfig>(
  "/tvd/apporder/getCustomerExtraFeeConfig",
  { loading: true, loadingTitle: "请求中" },
);

/** Starts the customer's payment of the fees. Each call starts a new one. */
export const applyCustomerExtraFeeApi = post<
  { orderNo: string; feeData: JsonText<SentFee[]> },
  {
    customerPayQrCode: string;
    customerFeeList: ServerList<{ name: string; amount: NumberLike }>;
    outTradeNo: string;
  }
>("/tvd/apporder/applyCustomerExtraFee", { loading: true, loadingTitle: "提交中" });
