import { post, postBare } from "../endpoint";
import type { Flag, JsonText, NameByCode, RedirectTarget } from "../records/common";
import type { HallOrder } from "../records/order";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";
import type { ExtraFeeConfig, SentFee } from "./completion";

interface OrderNo {
  orderNo: string;
}

// Guides, feedback and the people behind the platform

/** Hints that each engineer sees once. */
export const queryGuideHintListApi = postBare<ServerList<{ id: NumberLike; guideContext: string }>>(
  "/tvd/appuser/queryGuideHintList",
);
export const readGuideHintApi = post<{ id: NumberLike }>("/tvd/appuser/readGuideHint");

/** A question that the back office puts before a screen or a step. */
export interface ConfirmMask {
  title: string;
  /** HTML. */
  content: string;
  sureName?: string;
  cancelName?: string;
  btnName?: string;
  /** Paths to post to, and what to send there. */
  sureApi?: string;
  cancelApi?: string;
  sureParams?: ServerRecord;
  cancelParams?: ServerRecord;
  sureRoute?: RedirectTarget;
}

/** By screen; `orderNo` may be empty. */
export const queryFrontConfigMaskApi = post<{ type: string; orderNo: string }, ServerList<ConfirmMask>>(
  "/tvd/appdata/queryFrontConfigMask",
);

export const feedbackConfigApi = postBare<{ typeConfig: NameByCode }>("/tvd/appuser/feedbackConfig");
export const myFeedbackRecordsApi = post<
  { id: NumberLike; page: number; pageSize: number },
  { list: ServerList<ServerRecord> }
>("/tvd/appuser/myFeedbackRecords");
export const queryAreaServiceManagerApi = postBare<{ name?: string; mobile?: string; wechatCode?: string }>(
  "/tvd/appuser/queryAreaServiceManager",
);

// Orders: what waits, what lies near, what to offer

export const queryNeedHandleOrderOverviewApi = postBare<{ serviceCount: number; engineerCount: number }>(
  "/tvd/apporder/queryNeedHandleOrderOverview",
);
export const queryNearOrdersApi = post<
  { orderNo: string; page: number; pageSize: number },
  { orders: ServerList<HallOrder> }
>("/tvd/apporder/queryNearOrders");
export const getRecommendedPriceInfoApi = post<
  OrderNo,
  { openOffer: Flag; recommendedPrices: ServerList<ServerRecord & { price: NumberLike }> }
>("/tvd/apporder/getRecommendedPriceInfo");

// Extra fees

export interface ExtraFeeListConfig {
  /** Status keys by the names of their tabs. */
  statusConfig?: Record<string, NumberLike> | never[];
  /** How many have been passed, and how many refused. */
  passedRemind?: NumberLike;
  rejectRemind?: NumberLike;
}

export const applyExtraFeeListConfigApi = postBare<ExtraFeeListConfig>(
  "/tvd/apporder/applyExtraFeeListConfig",
);

/** A fee that the engineer has applied for, or charged the customer. */
export interface ExtraFeeRecord {
  id: NumberLike;
  order_no: string;
  /** 1 under review, 2 passed, 3 refused. */
  status: NumberLike;
  /** 1 the platform pays, 2 the customer. */
  charge_from?: NumberLike;
  chargeFrom?: NumberLike;
  /** 0.06 or "6%". */
  customerFeeTaxRate?: NumberLike;
  customer_fee_tax_rate?: NumberLike;
  reason?: string;
  amount?: NumberLike;
  remark?: string;
  create_time?: string;
  /** Why it was refused. */
  reject_reason?: string;
  /** Until then nobody is asked to hurry. */
  remindLeftSeconds?: NumberLike;
  /** Why it cannot be applied for again. */
  failReason?: string;
  pic?: ServerList<string>;
}

/** By status, or all of one order. */
export const applyExtraFeeListApi = post<
  { status?: NumberLike; orderNo?: string; page?: number; pageSize?: number },
  { list: ServerList<ExtraFeeRecord> }
>("/tvd/apporder/applyExtraFeeList");

/** Asks the reviewers to hurry. */
export const remindExtraFeeReviewApi = post<{ id: NumberLike }>("/tvd/apporder/remindExtraFeeReview");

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
export const getCustomerExtraFeeConfig = post<OrderNo, ExtraFeeConfig>(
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

/** Projects by category. */
export interface MarketplaceFees {
  config: Record<string, ServerList<{ name: string; price: NumberLike; unit: string }>>;
}

interface CollectedFees {
  orderNo: string;
  /** An empty list says that nothing was collected. */
  list: JsonText<ServerRecord[]>;
}

// What the customer of a Pinduoduo or Douyin order paid on the spot
export const getPddAdditionalFeesConfigApi = post<OrderNo, MarketplaceFees>(
  "/tvd/apporder/getPddAdditionalFeesConfig",
  { loading: true, loadingTitle: "查询结果中" },
);
export const submitAdditionalFeesApi = post<CollectedFees>("/tvd/apporder/submitAdditionalFees");
export const getDyAdditionalFeesConfigApi = post<OrderNo, MarketplaceFees>(
  "/tvd/apporder/getDyAdditionalFeesConfig",
  { loading: true, loadingTitle: "查询结果中" },
);
export const submitDyAdditionalFeesApi = post<CollectedFees>("/tvd/apporder/submitDyAdditionalFees");

// Repairs by brand

/** The id of the level above decides which level comes back. */
export const queryHttRepairItemsApi = post<
  {
    orderNo: string;
    srcErrorAssemblyId?: NumberLike;
    errorModuleId?: NumberLike;
    errorGroupId?: NumberLike;
    questionOneId?: NumberLike;
  },
  { list: ServerList<ServerRecord> }
>("/tvd/apporder/queryHttRepairItems");
export const queryHttRepairProgramsApi = post<
  OrderNo,
  { list: ServerList<{ srv_projectid: NumberLike; name: string }> }
>("/tvd/apporder/queryHttRepairPrograms", { loading: true, loadingTitle: "数据获取中" });

export interface FaultType {
  name: string;
  data?: ServerList<FaultType>;
  /** What is done about it. */
  fwcs?: ServerList<{ name: string }>;
}

export const queryYunmiFaultTypeConfigApi = post<OrderNo, ServerList<FaultType>>(
  "/tvd/apporder/queryYunmiFaultTypeConfig",
);
export const queryYunmiPartsConfigApi = post<
  OrderNo,
  ServerList<{ parts_name: string; yunmi_code: string; price_sale: NumberLike }>
>("/tvd/apporder/queryYunmiPartsConfig");
export const submitRepairVideoApi = post<{ orderNo: string; repairVideo: string }>(
  "/tvd/apporder/submitRepairVideo",
);
export const queryReshipPartsDetailApi = post<
  OrderNo,
  {
    logisticsNo?: string;
    detail?: ServerList<{ name: string; count: NumberLike; pic?: string }>;
    createTime?: string;
  }
>("/tvd/apporder/queryReshipPartsDetail");

// Measuring

/** Reads or keeps the draft; an empty list when there is none. */
export const getOrSaveTempMeasureInfoApi = post<
  { orderNo: string; type: "get" | "save"; info?: JsonText<ServerRecord> },
  { info?: JsonText<ServerRecord> | never[] }
>("/tvd/apporder/getOrSaveTempMeasureInfo");
export const queryMeasureInfoConfigApi = post<OrderNo, ServerRecord & { examplePics?: ServerList<string> }>(
  "/tvd/apporder/queryMeasureInfoConfig",
);

interface RoomSize {
  length: string;
  width: string;
  area: string;
}

/** A room as it goes out with the completion; its pictures are object keys, and come back with their addresses. */
export interface MeasuredRoom {
  roomName: string;
  allViewPics?: JsonText<string[]>;
  installViewPics?: JsonText<string[]>;
  scenePics?: JsonText<string[]>;
  handDrawnPics: JsonText<string[]>;
  remark: string;
  roomLength: string;
  roomWidth: string;
  roomArea: string;
  hasCorner: number;
  cornerArr: RoomSize[] | null;
  hasSpecialArea: number;
  specialArea: { length: string; desc: string }[] | null;
  hasYangjiaoLine: number;
}

export const queryGroundWallMeasureInfoApi = post<OrderNo, ServerList<MeasuredRoom>>(
  "/tvd/apporder/queryGroundWallMeasureInfo",
);

// Before the work and after it

export interface RiskQuestion {
  question: string;
  options: ServerList<{ label: string; subQuestions?: ServerList<RiskQuestion> }>;
}

export const getOrderRiskConfirmConfigApi = post<OrderNo, { list: ServerList<RiskQuestion> }>(
  "/tvd/appdata/orderRiskConfirmConfig",
);

/** The chosen labels by question; the signature's object key may be empty. */
export const submitOrderRiskConfirmApi = post<{
  orderNo: string;
  questions: JsonText<Record<string, string>>;
  customerSignature: string;
}>("/tvd/appdata/orderRiskConfirm", { loading: true, loadingTitle: "提交中" });

/** The code with which the customer accepts the work. */
export const getCustomerCheckConfigApi = post<OrderNo, { qrCode: string; checkType: NumberLike }>(
  "/tvd/apporder/getCustomerCheckConfig",
);
export const getCustomerCheckResultApi = post<OrderNo, { customerConfirmed: Flag }>(
  "/tvd/apporder/getCustomerCheckResult",
);

/** May the order be finished without the customer's code? */
export const queryForceWriteOffInfoApi = post<
  OrderNo,
  ServerRecord & { leftTimes: NumberLike; depositAmountFlag?: Flag }
>("/tvd/apporder/queryForceWriteOffInfo");
export const queryOrderFiveStarPicApi = post<OrderNo, { pic: string }>("/tvd/apporder/queryOrderFiveStarPic");
export const getFinishReviewRejectInfoApi = post<
  OrderNo,
  { rejectReason: string; sn: string; examplePic: string }
>("/tvd/apporder/getFinishReviewRejectInfo");
export const submitFinishReviewSnApi = post<{ orderNo: string; sn: string }>(
  "/tvd/apporder/submitFinishReviewSn",
);

// Payments

/** What WeChat wants to know of the payment. */
export const queryWxPayJsApiParametersApi = post<
  { key: string },
  {
    timeStamp: string;
    nonceStr: string;
    package: string;
    signType: string;
    paySign: string;
    amount: NumberLike;
    name: string;
  }
>("/tvd/appauth/queryWxPayJsApiParameters", { loading: true, loadingTitle: "信息获取中" });

/** By trade number or by payment key; "TRADE_SUCCESS" once paid. */
export const queryYsePayResultApi = post<{ outTradeNo?: string; key?: string }, { trade_status: string }>(
  "/tvd/appauth/queryYsePayResult",
  { loading: true, loadingTitle: "查询结果中" },
);
export const calcWithdrawTaxPayApi = post<{ money: NumberLike }, { tax: NumberLike }>(
  "/jtvd/m/account/settlement/calcWithdrawTaxPay",
);

// The engineer himself

export const queryConfirmMobileSmsInfoApi = postBare<{ mobile: string; leftCount: number }>(
  "/tvd/appdata/queryConfirmMobileSmsInfo",
);
export const sendConfirmMobileSmsApi = postBare("/tvd/appdata/sendConfirmMobileSms");
export const submitConfirmMobileCodeApi = post<{ code: string }, { result: boolean; leftCount: number }>(
  "/tvd/appdata/submitConfirmMobileCode",
);

/** The link or picture that starts the face check, and the number to ask for its result. */
export const queryEbppUrlInfoApi = post<
  { type: "signIn" | "offer" },
  { url: string; code: string; outRegisterNo: string }
>("/tvd/appuser/queryEbppUrlInfo");
export const queryEbppRegisterResultApi = post<{ outRegisterNo: string }, { isSelf: boolean }>(
  "/tvd/appuser/queryEbppRegisterResult",
  { loading: true, loadingTitle: "查询中" },
);

/** Reports the phone; missing values go as empty texts. */
export const saveDeviceInfoApi = post<ServerRecord>("/tvd/appuser/saveDeviceInfo");
export const wxSignatureResApi = post<{ path: string }, { signature: string }>("/tvd/appuser/wxSignatureRes");
