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
  /** The streets; missing if the district has none. */
  children?: ServerList<Region & { name: string }>;
}

/** Returns the regions within a region, or the provinces if the id is empty. */
export const getDistrictInfo = post<{ districtId: NumberLike }, { result: ServerList<Region> }>(
  "/tvd/apporder/getDistrictInfo",
  { loading: true, loadingTitle: "请求中..." },
);

/** Returns the districts of a city with their streets. */
export const getDistrictAndTownInfoApi = post<{ districtId: NumberLike }, { result: ServerList<District> }>(
  "/tvd/apporder/getDistrictAndTownInfo",
  { loading: true, loadingTitle: "查询中" },
);

/** Returns the position of the phone's IP address: `x` longitude, `y` latitude. Empty if unknown. */
export const getCityByIp = post<
  void,
  JsonText<{ content: { point: { x: NumberLike; y: NumberLike } } }> | ""
>("/tvd/apporder/getCityByIp");

/** Returns the address at a position. */
export const resolveLocationApi = post<ServerRecord>("/tvd/apporder/resolveLocation");

export interface ParsedAddress {
  name?: string;
  phone?: string;
  address_components: { province: string; city: string; district: string; address: string };
}

/** Finds name, phone number and address in a pasted text. */
export const addressResolutionApi = post<{ address: string }, { result: ParsedAddress }>(
  "/tvd/apppartsmall/addressResolution",
  { loading: true, loadingTitle: "识别中" },
);
