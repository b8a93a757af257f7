import { post } from "../endpoint";
import type { Flag, JsonText } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

export interface InspectionConfig {
  needSignConsentSheet?: Flag;
  needRiskConfirm?: Flag;
  requireAppointRecordPic?: Flag;
  questions?: ServerList<{ question: string; options: ServerList<{ label: string }> }>;
  /** Fields for serial numbers and pictures, by group. An empty list if there are none. */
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
  /** The answers to the fields of `snConfigInfo`. */
  servicePics?: JsonText<ServerRecord>;
  /** The answers to `questions` of the inspection settings. */
  questions?: JsonText<ServerRecord>;
  signUrl?: string;
  oldDoorPics?: string;

  /** This and the following fields are only for the type "abnormal". */
  reason?: string;
  /** 1 if the engineer continues the work. Otherwise the fields below contain the next visit. */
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

export const getMeasureData = post<
  { orderNo: string },
  { measureData: ServerRecord; measureConfig: ServerRecord }
>("/tvd/apporder/getMeasureData");
export const saveMeasureData = post<{ orderNo: string; measureData: JsonText<ServerRecord> }>(
  "/tvd/apporder/saveMeasureData",
);

/** Returns or saves the draft of a measurement. `info` is an empty list if there is none. */
export const getOrSaveTempMeasureInfoApi = post<
  { orderNo: string; type: "get" | "save"; info?: JsonText<ServerRecord> },
  { info?: JsonText<ServerRecord> | never[] }
>("/tvd/apporder/getOrSaveTempMeasureInfo");
export const queryMeasureInfoConfigApi = post<
  { orderNo: string },
  ServerRecord & { examplePics?: ServerList<string> }
>("/tvd/apporder/queryMeasureInfoConfig");

interface RoomSize {
  length: string;
  width: string;
  area: string;
}

/** A measured room, sent with the completion form. Its pictures are sent as object keys and returned as addresses. */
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

export const queryGroundWallMeasureInfoApi = post<{ orderNo: string }, ServerList<MeasuredRoom>>(
  "/tvd/apporder/queryGroundWallMeasureInfo",
);

export interface RiskQuestion {
  question: string;
  options: ServerList<{ label: string; subQuestions?: ServerList<RiskQuestion> }>;
}

export const getOrderRiskConfirmConfigApi = post<{ orderNo: string }, { list: ServerList<RiskQuestion> }>(
  "/tvd/appdata/orderRiskConfirmConfig",
);

/** Submits the customer's answers: the chosen labels by question. The signature is an object key or empty. */
export const submitOrderRiskConfirmApi = post<{
  orderNo: string;
  questions: JsonText<Record<string, string>>;
  customerSignature: string;
}>("/tvd/appdata/orderRiskConfirm", { loading: true, loadingTitle: "提交中" });
