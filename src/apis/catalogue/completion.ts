import { post } from "../endpoint";
import type { Flag, JsonText, NameByCode } from "../records/common";
import type { OrderProduct } from "../records/order";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

/** A question of the completion form. `type` is "pic", "video", "barcode", "radio", "date" or a kind of keyboard. */
export interface CompletionField {
  /** The name under which the answer is sent. */
  name: string;
  title: string;
  type: string;
  required?: Flag;
  hint?: string;
  /** 1 if the answer can be scanned. */
  qrcode?: Flag;
  examplePic?: string;
  /** The choices of a field of the type "radio". */
  subList?: NameByCode | string[];
}

/** Why the work could not be finished. `reInstallPics` holds object keys, joined by commas. */
export interface AnotherVisit {
  reInstallReason: string;
  reInstallReasonContent: string;
  reInstallPics: string;
}

/**
 * The saved answers of the completion form: a list of values for each field name. If each product has its own form, its
 * code and "-" precede the name.
 */
export type SavedAnswers = Record<string, ServerList<string>> & {
  reInstall?: { default?: Partial<AnotherVisit> };
};

/** The serial number of a replaced device, and the titles of the fields for the new number and its photo. */
export interface ReplacedSerial {
  show: ServerList<{ title: string; value?: string }>;
  submit: ServerList<{ title: string }>;
}

/** The completion form as defined by the servers, with the saved answers. */
export interface WriteOffInfo {
  productInfo?: ServerList<OrderProduct>;
  /** The questions by group: "pic", "video" and any others. */
  installFields?: Record<string, Record<string, CompletionField> | null> | never[];
  installPics?: SavedAnswers | never[];
  extraRenderConf?: { "ruzuva-sns"?: Record<string, ReplacedSerial> | never[] } | never[];
  /** 1 if each product has its own form. */
  multipleProductWriteOff?: NumberLike;
  customerName?: string;
  finishSelfCheck?: Record<string, string> | never[];
  showLockMesaureMask?: Flag;
  shopFiveStarReward?: NumberLike;
  isTmallOrder?: Flag;

  /** Whether the engineer has to enter how difficult the order was. */
  orderNeedDifficulty?: Flag;
  customerSignatureFlag?: Flag;
  customerSignSheetFlag?: Flag;
  needEnvConfirm?: Flag;
  partsMallHint?: Flag;

  /** 1 if the customer has paid the extra fees of this order. */
  customerFeePaidFlag?: Flag;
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

/** Saves a draft of the completion form on the servers. */
export const saveTempWriteOffInfo = post<{
  orderNo: string;
  servicePics: JsonText<ServerRecord>;
  customerSignature?: string;
}>("/tvd/apporder/saveTempWriteOffInfo");

/** Writes an order off with the completion form. `forceWriteOff` is 1 if the customer gave no code. */
export const writeOff = post<
  ServerRecord & { orderNo: string; writeOffCode?: string; forceWriteOff?: 1 },
  { qrCode?: string }
>("/tvd/apporder/writeOff", { loading: true, loadingTitle: "核销信息提交中" });

/** Adds places to measure. `places` holds their names, joined by commas. */
export const saveMeasurePlaces = post<{ orderNo: string; places: string }>(
  "/tvd/apporder/saveMeasurePlaces",
  { loading: true, loadingTitle: "位置新增中" },
);

/** Deletes a place to measure. `code` is its product code. */
export const deleteMeasurePlace = post<{ orderNo: string; code: string }>(
  "/tvd/apporder/deleteMeasurePlace",
  { loading: true, loadingTitle: "位置删除中" },
);
