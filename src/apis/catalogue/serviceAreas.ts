import { post, postWithoutArgs } from "../endpoint";
import type { JsonText } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

/** Streets by "province|city|district"; an empty list is the whole district. */
export type StreetsByDistrict = Record<string, ServerList<string>>;

export interface ServiceCityInfo {
  /** Province and city with "|" between them. */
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
  /** "district|street", or the district alone for all of it. */
  areaList: JsonText<string[]>;
  /** 1: the limit on how often areas change is waived. */
  skipEditAreasFlag?: NumberLike;
}

export const editServiceAreaApi = post<ServiceAreaBody>("/tvd/appuser/editServiceArea", {
  loading: true,
  loadingTitle: "添加中",
  showFailToast: false,
});
