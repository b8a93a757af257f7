import { post } from "../endpoint";
import type { JsonText } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

export interface Region {
  id: string;
  fullname: string;
}

export interface District extends Region {
  name: string;
  /** The streets; missing where there is no such level. */
  children?: ServerList<Region & { name: string }>;
}

/** The regions one level down; the provinces for an empty id. */
export const getDistrictInfo = post<{ districtId: NumberLike }, { result: ServerList<Region> }>(
  "/tvd/apporder/getDistrictInfo",
  { loading: true, loadingTitle: "请求中..." },
);

/** A city's districts with their streets. */
export const getDistrictAndTownInfoApi = post<{ districtId: NumberLike }, { result: ServerList<District> }>(
  "/tvd/apporder/getDistrictAndTownInfo",
  { loading: true, loadingTitle: "查询中" },
);

/** Where the phone's network address is: `x` longitude, `y` latitude. Empty when unknown. */
export const getCityByIp = post<
  void,
  JsonText<{ content: { point: { x: NumberLike; y: NumberLike } } }> | ""
>("/tvd/apporder/getCityByIp");

/** The address at a position. */
export const resolveLocationApi = post<ServerRecord>("/tvd/apporder/resolveLocation");

export interface ParsedAddress {
  name?: string;
  phone?: string;
  address_components: { province: string; city: string; district: string; address: string };
}

/** Takes a pasted text apart. */
export const addressResolutionApi = post<{ address: string }, { result: ParsedAddress }>(
  "/tvd/apppartsmall/addressResolution",
  { loading: true, loadingTitle: "识别中" },
);
