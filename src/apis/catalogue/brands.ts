import { post } from "../endpoint";
import type { Flag, JsonText } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

/** Returns the texts that the customer has to sign before the work. `content` and `reminder` are HTML. */
export const getConsentSheet = post<
  { orderNo: string },
  ServerList<{ title: string; content: string; reminder: string }>
>("/tvd/apporder/getConsentSheet");

/** Submits the signed consent. `signUrl` is the object key of the customer's signature. */
export const confirmConsentSheet = post<{ orderNo: string; signUrl: string }>(
  "/tvd/apporder/confirmConsentSheet",
);

export const getFinishReviewRejectInfoApi = post<
  { orderNo: string },
  { rejectReason: string; sn: string; examplePic: string }
>("/tvd/apporder/getFinishReviewRejectInfo");
export const submitFinishReviewSnApi = post<{ orderNo: string; sn: string }>(
  "/tvd/apporder/submitFinishReviewSn",
);

export interface GongniuPhenomenon {
  id: NumberLike;
  code: string;
  name: string;
  typeId: NumberLike;
  type: string;
  description: string;
}

type GongniuChoice = { id: NumberLike; name: string };

export interface GongniuProduct {
  id: NumberLike;
  productName: string;
  phenomenon: ServerList<GongniuPhenomenon>;
  action: ServerList<GongniuChoice>;
  part: ServerList<GongniuChoice>;
}

export const getGongniuRepairConfigApi = post<
  { orderNo: string },
  { canEdit: Flag; list: ServerList<GongniuProduct> }
>("/tvd/apporder/getGongniuRepairConfig", { loading: true });

/** The fault of a product, and how it was repaired. */
export interface GongniuRepair {
  phenomenonId: NumberLike;
  phenomenonCode: string;
  /** The servers expect the same text here as in `description`. */
  phenomenonName: string;
  phenomenonTypeId: NumberLike;
  phenomenonTypeName: string;
  description: string;
  action1Id?: NumberLike;
  action1Name?: string;
  part1Id?: NumberLike;
  part1Name?: string;
}

/** The repair report of an order: a repair for each product id. The servers may send an empty report as a list. */
export type GongniuReport = Record<string, GongniuRepair>;

export const getGongniuRepairInfoApi = post<{ orderNo: string }, GongniuReport | never[] | null>(
  "/tvd/apporder/getGongniuRepairInfo",
);
export const saveGongniuRepairInfoApi = post<{ orderNo: string; repairInfo: JsonText<GongniuReport> }>(
  "/tvd/apporder/saveGongniuRepairInfo",
  { loading: true, loadingTitle: "提交中" },
);
