import { post, postBare } from "../endpoint";
import type { JsonText } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

export interface ServiceCityInfo {
  /** Province and city with "|" between them. */
  city?: string;
  cityCode?: string;
  info?: {
    /** Streets by "province|city|district"; an empty list is the whole district. */
    defaultAreas?: Record<string, ServerList<string>>;
    teleComAreas?: ServerRecord;
  };
}

export const getServiceCityInfoApi = postBare<ServiceCityInfo>("/tvd/appuser/serviceCityInfo");

export interface ServiceAreaBody {
  city: string;
  cityCode: string;
  /** "district|street", or the district alone where both have one name. */
  areaList: JsonText<string[]>;
  /** 1: the limit on how often areas change is waived. */
  skipEditAreasFlag?: NumberLike;
}

export const editServiceAreaApi = post<ServiceAreaBody>("/tvd/appuser/editServiceArea", {
  loading: true,
  loadingTitle: "添加中",
  showFailToast: false,
});
