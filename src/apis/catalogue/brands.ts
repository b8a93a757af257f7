import { post } from "../endpoint";
import type { JsonText } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

/** `content` and `reminder` are HTML. */
export const getConsentSheet = post<
  { orderNo: string },
  ServerList<{ title: string; content: string; reminder: string }>
>("/tvd/apporder/getConsentSheet");

/** `signUrl` is the object key of the customer's signature. */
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
  /** The wording of this very fault. */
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
  { canEdit: NumberLike; list: ServerList<GongniuProduct> }
>("/tvd/apporder/getGongniuRepairConfig", { loading: true });

/** What was wrong with one product, and what was done about it. */
export interface GongniuRepair {
  phenomenonId: NumberLike;
  phenomenonCode: string;
  /** The same text as `description`. */
  phenomenonName: string;
  phenomenonTypeId: NumberLike;
  phenomenonTypeName: string;
  description: string;
  action1Id?: NumberLike;
  action1Name?: string;
  part1Id?: NumberLike;
  part1Name?: string;
}

/** By product id; an empty one may come as a list. */
export type GongniuReport = Record<string, GongniuRepair>;

export const getGongniuRepairInfoApi = post<{ orderNo: string }, GongniuReport | never[] | null>(
  "/tvd/apporder/getGongniuRepairInfo",
);
export const saveGongniuRepairInfoApi = post<{ orderNo: string; repairInfo: JsonText<GongniuReport> }>(
  "/tvd/apporder/saveGongniuRepairInfo",
  { loading: true, loadingTitle: "提交中" },
);
