import { post } from "../endpoint";
import type { Flag, JsonText, NameByCode } from "../records/common";
import type { OrderProduct } from "../records/order";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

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

/** The filled form, and 1 for `forceWriteOff` when the customer gave no code. */
export const writeOff = post<
  ServerRecord & { orderNo: string; writeOffCode?: string; forceWriteOff?: 1 },
  { qrCode?: string }
>("/tvd/apporder/writeOff", { loading: true, loadingTitle: "核销信息提交中" });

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
