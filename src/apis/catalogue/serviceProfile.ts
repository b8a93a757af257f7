import { post } from "../endpoint";
import type { Flag, JsonText, NameByCode } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

interface Choice {
  /** The id. */
  label: NumberLike;
  /** Its name. */
  val: string;
}

/** What the engineer can choose in his service profile. */
export interface OrderCategoryConfig {
  categoryList: ServerList<Choice>;
  orderTypeArr: ServerList<Choice>;
  /** One entry for each category: its id and its sub-categories. */
  subCategoryList: ServerList<{ label: NumberLike; val: ServerList<Choice> }>;
}

export const getOrderCategoryConfigApi = post<void, OrderCategoryConfig>(
  "/tvd/apporder/getOrderCategoryConfig",
);

/** Turns it on or off: the servers keep the state, so never send it twice. */
export const autoAcceptOrder = post("/tvd/appuser/autoAcceptOrder", {
  loading: true,
  loadingTitle: "设置中",
});

export interface ServiceBaseInfo {
  /** The choices, by field of the profile. */
  configs: Record<string, NameByCode>;
  baseInfo: {
    serviceCategoryList?: ServerList<NumberLike>;
    serviceOrderTypes?: ServerList<NumberLike>;
    subCategoryList?: JsonText<ServerRecord>;
    /** Key of the configured radii. */
    serviceRadius?: NumberLike;
    /** Region names from the province down and the street address, joined by "|". */
    address?: string;
    urgentMobile?: string;
    /** Region names joined by "|"; both hold the same areas. */
    serviceAreas?: ServerList<string>;
    recruitAreas?: ServerList<string>;
    contractCategoryDescArr?: ServerList<string>;
    categoryAuth?: Flag;
    isContractService?: Flag;
    needUploadHalfLengthPortrait?: Flag;
    /** 1: the fixed-price mode is on. */
    isCareFreeService?: NumberLike;
    /** An empty list before there is a promise. */
    careFreePromise?: CareFreePromise | [];
  };
}

export interface CareFreePromise {
  emptyRunFee: NumberLike;
  repairFree: NumberLike;
  confirmPlease: NumberLike;
}

export const getServiceBaseInfo = post<void, ServiceBaseInfo>("/tvd/appteam/getServiceBaseInfo");

/** Saves one field of the profile; lists go as JSON. */
export const editServiceBaseInfo = post<{ keyword: string; value: NumberLike } & Partial<CareFreePromise>>(
  "/tvd/appteam/editServiceBaseInfo",
  { loading: true, loadingTitle: "请求中..." },
);
export const editServiceSubCategoryListApi = post<{ value: JsonText<ServerRecord> }>(
  "/tvd/appteam/editServiceSubCategoryList",
);
