import { post } from "../endpoint";
import type { Flag, JsonText, NameByCode } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

interface Choice {
  /** Id of the choice. */
  label: NumberLike;
  /** The displayed name. */
  val: string;
}

/** The categories, sub-categories and order types that engineers can choose in their service profile. */
export interface OrderCategoryConfig {
  categoryList: ServerList<Choice>;
  orderTypeArr: ServerList<Choice>;
  /** For each category, its id and its sub-categories. */
  subCategoryList: ServerList<{ label: NumberLike; val: ServerList<Choice> }>;
}

export const getOrderCategoryConfigApi = post<void, OrderCategoryConfig>(
  "/tvd/apporder/getOrderCategoryConfig",
);

/** Turns the automatic acceptance of dispatched orders on or off. Never repeat it: that would undo the change. */
export const autoAcceptOrder = post("/tvd/appuser/autoAcceptOrder", {
  loading: true,
  loadingTitle: "设置中",
});

export interface ServiceBaseInfo {
  /** For each field of the profile, the names of its possible values. */
  configs: Record<string, NameByCode>;
  baseInfo: {
    serviceCategoryList?: ServerList<NumberLike>;
    serviceOrderTypes?: ServerList<NumberLike>;
    subCategoryList?: JsonText<ServerRecord>;
    /** A key of the possible radii in `configs`. */
    serviceRadius?: NumberLike;
    /** Region names from the province down and the street address, joined by "|". */
    address?: string;
    urgentMobile?: string;
    /** Each area is the names of its regions, joined by "|". `recruitAreas` contains the same areas. */
    serviceAreas?: ServerList<string>;
    recruitAreas?: ServerList<string>;
    contractCategoryDescArr?: ServerList<string>;
    categoryAuth?: Flag;
    isContractService?: Flag;
    needUploadHalfLengthPortrait?: Flag;
    /** 1: the fixed-price mode is on. */
    isCareFreeService?: NumberLike;
    /** The engineer's service promise, or an empty list if there is none. */
    careFreePromise?: CareFreePromise | [];
  };
}

export interface CareFreePromise {
  emptyRunFee: NumberLike;
  repairFree: NumberLike;
  confirmPlease: NumberLike;
}

export const getServiceBaseInfo = post<void, ServiceBaseInfo>("/tvd/appteam/getServiceBaseInfo", {
  needs: true,
});

/** Saves the field `keyword` of the profile. Lists are sent as JSON. */
export const editServiceBaseInfo = post<{ keyword: string; value: NumberLike } & Partial<CareFreePromise>>(
  "/tvd/appteam/editServiceBaseInfo",
  { loading: true, loadingTitle: "请求中..." },
);
export const editServiceSubCategoryListApi = post<{ value: JsonText<ServerRecord> }>(
  "/tvd/appteam/editServiceSubCategoryList",
);
