import { post, postBare } from "../endpoint";
import type { Flag, JsonText, NameByCode, Paging } from "../records/common";
import type { Order, OrderProduct } from "../records/order";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

// Arrival inspection

export interface InspectionConfig {
  needSignConsentSheet?: Flag;
  needRiskConfirm?: Flag;
  requireAppointRecordPic?: Flag;
  questions?: ServerList<{ question: string; options: ServerList<{ label: string }> }>;
  /** Groups of serial-number and picture fields; an empty list when there are none. */
  snConfigInfo?: Record<string, ServerList<InspectionField>> | never[];
}

export interface InspectionField {
  name: string;
  title: string;
  type: string;
  required?: Flag;
  hint?: string;
  remark?: string;
  examplePic?: string;
  qrcode?: Flag;
}

export const getInspectionConfigApi = post<{ orderNo: string }, InspectionConfig>(
  "/tvd/apporder/inspectionConfig",
);

export interface InspectionBody {
  orderNo: string;
  type: "normal" | "abnormal";
  /** Object keys of the photos before and after unpacking, joined by a comma. */
  pics: string;
  /** The configured fields. */
  servicePics?: JsonText<ServerRecord>;
  /** The answers. */
  questions?: JsonText<ServerRecord>;
  signUrl?: string;
  oldDoorPics?: string;

  /** For "abnormal". */
  reason?: string;
  /** 1: the work goes on; otherwise the next visit follows. */
  continue?: NumberLike;
  engineerName?: string;
  engineerMobile?: string;
  date?: string;
  time?: NumberLike;
  appointRecordPic?: string;
}

export const orderInspectionApi = post<InspectionBody>("/tvd/apporder/orderInspection", {
  loading: true,
  loadingTitle: "提交中",
});

/** `content` and `reminder` are HTML. */
export const getConsentSheet = post<
  { orderNo: string },
  ServerList<{ title: string; content: string; reminder: string }>
>("/tvd/apporder/getConsentSheet");

/** `signUrl` is the object key of the customer's signature. */
export const confirmConsentSheet = post<{ orderNo: string; signUrl: string }>(
  "/tvd/apporder/confirmConsentSheet",
);

// Completion

/** How the completion of this order starts. */
export interface WriteOffEntry {
  normalOrder?: Flag;
  needUploadRepairVideo?: Flag;
  isYsRepair?: Flag;
  /** That it is there says something too. */
  needSignConsentSheet?: Flag;
  isGongniuRepair?: Flag;
  hasGongniuRepairInfo?: Flag;
  isGroundWallMeasure?: Flag;
}

export const canEnterWriteOffPage = post<{ orderNo: string }, WriteOffEntry>(
  "/tvd/apporder/canEnterWriteOffPage",
  { loading: true, loadingTitle: "请求中" },
);

export interface PartnerWriteOffState {
  /** Signed in and written off in the partner platform's own app. */
  sign?: Flag;
  verify?: Flag;
  hasWriteOff?: Flag;
  isDODOrder?: Flag;
  isTmallOutOrder?: Flag;
  isPddCustomerOrder?: Flag;
  customerMobile?: string;
  canEditAcceptWriteOffPhone?: Flag;
}

export const checkTmOrderThirdWriteOff = post<{ orderNo: string }, PartnerWriteOffState>(
  "/tvd/apporder/checkTmOrderThirdWriteOff",
  { loading: true, loadingTitle: "请求中" },
);

/** One question of a completion form; its kind is "pic", "video", "barcode", "radio", "date" or a keyboard. */
export interface CompletionField {
  /** The answer goes by it. */
  name: string;
  title: string;
  type: string;
  required?: NumberLike;
  hint?: string;
  /** "1": the answer can be scanned. */
  qrcode?: NumberLike;
  examplePic?: string;
  /** What a "radio" field offers. */
  subList?: NameByCode | string[];
}

/** Why the work could not be finished; the pictures are object keys joined by commas. */
export interface AnotherVisit {
  reInstallReason: string;
  reInstallReasonContent: string;
  reInstallPics: string;
}

/** Lists of values by the field's name, with the product's code and "-" before it in a form for each product. */
export type SavedAnswers = Record<string, ServerList<string>> & {
  reInstall?: { default?: Partial<AnotherVisit> };
};

/** The serial number on record, and the titles for the new one and its photo. */
export interface ReplacedSerial {
  show: ServerList<{ title: string; value?: string }>;
  submit: ServerList<{ title: string }>;
}

/** The completion form as the servers define it, and what was saved of it. */
export interface WriteOffInfo {
  productInfo?: ServerList<OrderProduct>;
  /** By group: "pic", "video" and any number of others. */
  installFields?: Record<string, Record<string, CompletionField> | null> | never[];
  installPics?: SavedAnswers | never[];
  extraRenderConf?: { "ruzuva-sns"?: Record<string, ReplacedSerial> | never[] } | never[];
  /** "1": one form for each product. */
  multipleProductWriteOff?: NumberLike;
  customerName?: string;
  finishSelfCheck?: Record<string, string> | never[];
  showLockMesaureMask?: Flag;
  shopFiveStarReward?: NumberLike;
  isTmallOrder?: Flag;

  /** What else has to be there. */
  orderNeedDifficulty?: Flag;
  customerSignatureFlag?: Flag;
  customerSignSheetFlag?: Flag;
  needEnvConfirm?: Flag;
  partsMallHint?: Flag;

  /** 1: the customer's fee has been collected. */
  customerFeePaidFlag?: NumberLike;
  needCustomerExtraFeeInfo?: Flag;
  isPddCustomerOrder?: Flag;
  pddHasAddAdditionalFee?: Flag;
  isDyOrder?: Flag;
  dyHasAddAdditionalFee?: Flag;
}

export const getWriteOffInfo = post<{ orderNo: string }, WriteOffInfo>("/tvd/apporder/getWriteOffInfo", {
  loading: true,
  loadingTitle: "加载中",
});

/** Keeps a draft. */
export const saveTempWriteOffInfo = post<{
  orderNo: string;
  servicePics: JsonText<ServerRecord>;
  customerSignature?: string;
}>("/tvd/apporder/saveTempWriteOffInfo");

/** To the number on record when `acceptWriteOffPhone` is empty. */
export const sendWriteOffCode = post<{ orderNo: string; acceptWriteOffPhone: string }>(
  "/tvd/apporder/sendWriteOffCode",
  { loading: true, loadingTitle: "获取验证码中" },
);

/** The filled form, and 1 for `forceWriteOff` when the customer gave no code. */
export const writeOff = post<
  ServerRecord & { orderNo: string; writeOffCode?: string; forceWriteOff?: 1 },
  { qrCode?: string }
>("/tvd/apporder/writeOff", { loading: true, loadingTitle: "核销信息提交中" });

/** `pic` is an object key. */
export const addThirdpartyFiveStarPicApi = post<{ orderNo: string; pic: string }>(
  "/tvd/apporder/addThirdpartyFiveStarPic",
);

// Measuring

/** `places`: names joined by commas. */
export const saveMeasurePlaces = post<{ orderNo: string; places: string }>(
  "/tvd/apporder/saveMeasurePlaces",
  { loading: true, loadingTitle: "位置新增中" },
);

/** `code` is the place's product code. */
export const deleteMeasurePlace = post<{ orderNo: string; code: string }>(
  "/tvd/apporder/deleteMeasurePlace",
  { loading: true, loadingTitle: "位置删除中" },
);
export const getMeasureData = post<
  { orderNo: string },
  { measureData: ServerRecord; measureConfig: ServerRecord }
>("/tvd/apporder/getMeasureData");
export const saveMeasureData = post<{ orderNo: string; measureData: JsonText<ServerRecord> }>(
  "/tvd/apporder/saveMeasureData",
);

// Fees

export interface FeeApplication {
  title: string;
  desc?: string;
  /** Route key of its page. */
  path?: string;
  /** Why it may not be applied for now. */
  errMsg?: string;
}

export const applyMoneyOperates = post<{ orderNo: string }, ServerList<FeeApplication>>(
  "/tvd/apporder/applyMoneyOperates",
);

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

/** Kilometres without a fee, and the price of each one more. */
export const getApplyRemoteFeeConfig = postBare<{ minDistance: NumberLike; oneKmPrice: NumberLike }>(
  "/tvd/apporder/getApplyRemoteFeeConfig",
);

/** `distancePic` is an object key. */
export const applyRemoteFee = post<{ orderNo: string; distance: NumberLike; distancePic: string }>(
  "/tvd/apporder/applyRemoteFee",
);
export const getPayOutDetail = post<ServerRecord>("/tvd/apporder/getPayOutDetail");

export type PayMethod = "ALIPAY" | "WXPAY";

/** The call-out fee of a repair. */
export const getNeedForDoorFeeApi = post<{ orderNo: string }, { need: Flag }>(
  "/tvd/apporder/getNeedForDoorFee",
  { loading: true, loadingTitle: "请求中" },
);

/** `img` is good for ten minutes. */
export const genDoorToDoorQrcodeApi = post<
  { orderNo: string; payMethod: PayMethod },
  { need: Flag; img: string; amount: NumberLike }
>("/tvd/apporder/genDoorToDoorQrcode", { loading: true, loadingTitle: "请求中" });
export const checkDoorFeeHasPaidApi = post<{ orderNo: string }, { hasPaid: Flag }>(
  "/tvd/apporder/checkDoorFeeHasPaid",
);

/** What the customer can be charged for a modification. */
export const getRefitFeeConfigApi = post<
  { orderNo: string },
  { config: ServerList<{ key: string; name: string; price: NumberLike }>; priceEdit: Flag }
>("/tvd/apporder/getRefitFeeConfig");

/** Comes before the QR code; `pics` are object keys. */
export const orderChargeRecordApi = post<{
  orderNo: string;
  refitAmount: NumberLike;
  remark?: string;
  pics?: JsonText<string[]>;
}>("/tvd/apporder/orderChargeRecord", { loading: true, loadingTitle: "提交中" });
export const getCustomerChargeQrcodeApi = post<
  { orderNo: string },
  { url: string; baseAmount: NumberLike; refitAmount: NumberLike }
>("/tvd/apporder/getCustomerChargeQrcode", { loading: true, loadingTitle: "生成中" });
export const getCustomerChargeResApi = post<{ orderNo: string }, { hasReceived: Flag }>(
  "/tvd/apporder/getCustomerChargeRes",
  { loading: true, loadingTitle: "查询中" },
);

export interface ChargingStationFeeBody {
  orderNo: string;
  /** At most two decimals. */
  amount: NumberLike;
  remark: string;
  /** Object keys, or empty. */
  pic: JsonText<string[]>;
  payMethod: PayMethod;
}

/** The materials for a charging pile. */
export const getChargingStationFeeQrCodeApi = post<ChargingStationFeeBody, { url: string }>(
  "/tvd/apporder/getChargingStationFeeQrCode",
  { loading: true, loadingTitle: "生成中" },
);
export const getCharginStationFeeResApi = post<{ orderNo: string }, { hasReceived: Flag }>(
  "/tvd/apporder/getCharginStationFeeRes",
  { loading: true, loadingTitle: "查询中" },
);

/** Records that the customer has nothing to pay for materials. */
export const markChargingStationFeeApi = post<{ orderNo: string }>("/tvd/apporder/markChargingStationFee", {
  loading: true,
  loadingTitle: "提交中",
});

// Settlement

export interface SettleDetail {
  /** "确认结款", "结款中" or "已结款". */
  status?: string;
  amount?: NumberLike;
  /** What the amount is made of. */
  fees?: ServerList<{ name: string; amount: NumberLike }>;
  productName?: string;
  finishTime?: string;
  settleTime?: string;
}

export const getSettleDetailApi = post<{ orderNo: string }, SettleDetail>("/tvd/apporder/getSettleDetail", {
  loading: true,
  loadingTitle: "请求中",
});

/** Answers a text for the engineer. */
export const confirmSettleApi = post<{ orderNo: string }, string>("/tvd/apporder/confirmSettle");

/** The engineer's word on a merchant's wish for a refund. */
export const reviewChannelRefundApi = post<{ applyId: NumberLike; agree: 0 | 1; refuseReason: string }>(
  "/tvd/apporder/reviewChannelRefund",
  { loading: true, loadingTitle: "提交中" },
);

// Parts

export interface PartsRequestBody {
  orderNo: string;
  partType: string;
  remark: string;
  /** Object keys. */
  pics: JsonText<string[]>;
  partSize?: string;
  /** For the type "other". */
  detail?: string;
}

export const applyParts = post<PartsRequestBody>("/tvd/apporder/applyParts");

export interface PartsRequest {
  /** "0": none was made; 1 waits, 2 is agreed to, 3 is refused. */
  applyPartsStatus: NumberLike;
  /** What each status means for the engineer. */
  statusConfig?: NameByCode;
  partsDetail?: {
    /** Name of the type. */
    partType?: string;
    partSize?: string;
    detail?: string;
    remark?: string;
    /** Addresses. */
    pics?: ServerList<string>;
    createTime?: string;
  };
  applyDealDetail?: { dealTime?: string; remark?: string };
  contactInfo?: string;
}

export const orderApplyPartsDetail = post<{ orderNo: string }, PartsRequest>(
  "/tvd/apporder/orderApplyPartsDetail",
);
export const updateKuaidiTraceApi = post<{ orderNo: string }, { logisticsInfo?: ServerList<string> }>(
  "/tvd/apporder/updateKuaidiTrace",
  { loading: true, loadingTitle: "更新物流信息中" },
);

/** The lists of old parts to send back, with one `<tab key>Count` for each tab. */
export const partsLogisticsListConfigApi = postBare<{
  tabConfig: ServerList<ServerRecord & { key: string; name?: string }>;
}>("/tvd/apporder/partsLogisticsListConfig");
export const partsLogisticsCountApi = postBare<Record<string, NumberLike>>(
  "/tvd/apporder/partsLogisticsCount",
);
export const partsLogisticsListApi = post<Paging & { orderTypeLimit: string }, ServerList<Order>>(
  "/tvd/apporder/partsLogisticsList",
);

export interface PartsReturnConfig {
  partsReturnInfo: ServerList<PartToReturn>;
  /** Ways of sending, by key. */
  logisticsTypeMap: Record<string, string>;
  /** Couriers, by code. */
  shipperList: Record<string, string>;
  alipayAccount?: string;
  bankAccount?: string;
  partsReturnRemark?: string;
}

export interface PartToReturn {
  productId: NumberLike;
  productName?: string;
  /** The way of sending that is prescribed, or -1. */
  payType: NumberLike;
  requirePartsPic?: Flag;
  requireSheetNoPic?: Flag;
  name?: string;
  mobile?: string;
  address?: string;
}

export const newGetReturnLogisticsConfigApi = post<{ orderNo: string }, PartsReturnConfig>(
  "/tvd/apporder/newGetReturnLogisticsConfig",
);

/** One entry for each part. */
export const newAddReturnLogisticsApi = post<{ orderNo: string; returnInfos: JsonText<ServerRecord[]> }>(
  "/tvd/apporder/newAddReturnLogistics",
  { loading: true, loadingTitle: "提交中" },
);
export const getReturnLogisticsConfigApi = post<ServerRecord>("/tvd/apporder/getReturnLogisticsConfig");
export const addReturnLogisticsApi = post<ServerRecord>("/tvd/apporder/addReturnLogistics", {
  loading: true,
  loadingTitle: "提交中",
});
