import { post } from "../endpoint";
import type { Flag, JsonText } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

/** A group of pictures that an extra fee has to be proved with. */
export interface FeeProof {
  /** Under this name its pictures are sent. */
  key: string;
  title: string;
  isRequired?: Flag;
  examplePic?: string;
  hint?: string;
}

export interface FeeReason {
  type: string;
  desc: string;
  /** A fixed amount; nothing or 0 where the engineer says what it costs. */
  money?: NumberLike;
}

/** The same record serves fees paid by the platform and by the customer. Maps are by reason. */
export interface ExtraFeeConfig {
  config?: ServerList<FeeReason>;
  /** Prices by sub-reason. */
  subReasonConfig?: Record<string, Record<string, NumberLike>> | null;
  /** `default` holds those of all other reasons. */
  extraConfig?: Record<string, ServerList<FeeProof>> | never[] | null;
  remarkHintConfig?: Record<string, string> | null;
  /** Example pictures by the reason's name. */
  premiumPicConfig?: Record<string, string> | null;
  /** Names of the reasons that are charged by the piece. */
  batchHintExtraFeeList?: ServerList<string>;
  /** What `bigChange` costs by the piece as soon as there are two. */
  multiLockBigChangePrice?: NumberLike;
  tabs?: ServerList<{ key: string; name: string }>;
  category?: NumberLike;
  contactMobile?: string;
  chooseFromAlbum?: Flag;
  /** 6 or "6%". */
  customerFeeTaxRate?: NumberLike;
  productBatch?: NumberLike;
  showTmallNewCategoryFeeConfig?: Flag;
  /** A picture that the page of standard fees shows. */
  extraFeePicName?: string;
}

/** A fee as it is applied for; each group of pictures adds a field of its own with their keys as JSON text. */
export interface SentFee extends ServerRecord {
  reason: string;
  remark: string;
  /** The whole amount, or that of one piece where `addFeeBatch` tells how many. */
  amount: NumberLike;
  subReason?: string;
  signature?: string;
  appointParams?: SecondVisit | null;
  extraSize?: number;
  addFeeBatch?: number;
}

/** The engineer found nobody at home and comes again. */
export interface SecondVisit {
  engineerName: string;
  engineerMobile: string;
  /** "2024-05-20" */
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

/** Keeps the fees that are not sent yet. */
export const saveTempExtraFeeInfoApi = post<FeeDraft & { info: JsonText<ServerRecord[]> }>(
  "/tvd/apporder/saveTempExtraFeeInfo",
);
export const getTempExtraFeeInfoApi = post<FeeDraft, { info?: JsonText<ServerRecord[]> }>(
  "/tvd/apporder/getTempExtraFeeInfo",
  { hideNetError: true, showFailToast: false },
);

/** What the customer can be charged for. */
export const getCustomerExtraFeeConfig = post<{ orderNo: string }, ExtraFeeConfig>(
  "/tvd/apporder/getCustomerExtraFeeConfig",
  { loading: true, loadingTitle: "请求中" },
);

/** Each call opens a new payment. */
export const applyCustomerExtraFeeApi = post<
  { orderNo: string; feeData: JsonText<SentFee[]> },
  {
    customerPayQrCode: string;
    customerFeeList: ServerList<{ name: string; amount: NumberLike }>;
    outTradeNo: string;
  }
>("/tvd/apporder/applyCustomerExtraFee", { loading: true, loadingTitle: "提交中" });
