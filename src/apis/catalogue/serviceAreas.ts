import { post, postWithoutArgs } from "../endpoint";
import type { JsonText } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

/** Streets by "province|city|district". An empty list means the whole district. */
export type StreetsByDistrict = Record<string, ServerList<string>>;

export interface ServiceCityInfo {
  /** Province and city, joined by "|". */
  city?: string;
  cityCode?: NumberLike;
  info?: {
    defaultAreas?: StreetsByDistrict;
    teleComAreas?: StreetsByDistrict;
  };
}

export const getServiceCityInfoApi = postWithoutArgs<ServiceCityInfo>("/tvd/appuser/serviceCityInfo");

export interface ServiceAreaBody {
  city: string;
  cityCode: NumberLike;
  /** Each area is "district|street", or only the district for all of its streets. */
  areaList: JsonText<string[]>;
  /** 1 saves the change even if the engineer has reached the monthly limit of changes. */
  skipEditAreasFlag?: NumberLike;
}

export const editServiceAreaApi = post<ServiceAreaBody>("/tvd/appuser/editServiceArea", {
  loading: true,
  loadingTitle: "添加中",
  showFailToast: false,
});
