import { post, postWithoutArgs } from "../endpoint";
import type { Flag, JsonText, NameByCode } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

export interface RecruitServiceInfo {
  /** The engineer's three tasks; each is 0 until it is done. */
  aicAuth: NumberLike;
  categoryAuth: NumberLike;
  serviceAreaAuth: NumberLike;
  /** Each area is "province|city|district". */
  serviceAreaDetail?: ServerList<string>;
  lockInstallPrice?: NumberLike;
}

export const getRecruitServiceInfo = postWithoutArgs<RecruitServiceInfo>(
  "/tvd/appuser/getRecruitServiceInfo",
);

/** Saves areas ("province|city|district") and the price. Without a price, only the areas are saved. */
export const applyRecruitService = post<{ serviceAreas?: JsonText<string[]>; lockInstallPrice?: NumberLike }>(
  "/tvd/appuser/applyRecruitService",
);

export interface CityServiceApplyResult {
  applyTime: string;
  status: NumberLike;
  depositFinished: Flag;
  needDepositFee: NumberLike;
  teamFinished: Flag;
  needTeamNum: NumberLike;
}

export const getCityServiceApplyResult = postWithoutArgs<CityServiceApplyResult>(
  "/tvd/appuser/getCityServiceApplyResult",
);
export const recruitServiceApplyApi = post<ServerRecord>("/tvd/appuser/recruitServiceApply");
export const recruitServiceApplyHistoryApi = post<ServerRecord>("/tvd/appuser/recruitServiceApplyHistory");

export interface ApplicationRecord {
  time: string;
  status: string;
  reason?: string;
}

export interface ApplicationHistory {
  history: ServerList<ApplicationRecord>;
  depositAmount?: NumberLike;
}

/** Applies for the furniture service. `areas` holds the districts, joined by commas. */
export const furnitureServiceApplyApi = post<{ areas: string }>("/tvd/appuser/furnitureServiceApply");
export const furnitureServiceApplyHistoryApi = postWithoutArgs<ApplicationHistory | null>(
  "/tvd/appuser/furnitureServiceApplyHistory",
);

export interface ProjectsApplication {
  /** The price for each category key. */
  serviceTypes: JsonText<Record<string, NumberLike>>;
  /** Each area is the names of its regions, joined by "|". */
  areas: JsonText<string[]>;
  teamNum: NumberLike;
  projectsInfo: JsonText<ServerRecord[]>;
}

/** Applies for project orders. Without any fields it only checks whether the engineer can apply. */
export const applyProjectsServiceApi = post<Partial<ProjectsApplication>>(
  "/jtvd/m/service/applyProjectsService",
  { loading: true, loadingTitle: "提交申请中" },
);
export const projectsServiceConfigApi = postWithoutArgs<ServerRecord & { productTypeConfig: NameByCode }>(
  "/jtvd/m/service/projectsServiceConfig",
);
export const projectServiceHistoryApi = post<void, ApplicationHistory | null>(
  "/jtvd/m/service/projectServiceHistory",
  { loading: true, loadingTitle: "获取中" },
);

export const applyTelecomServiceApi = postWithoutArgs("/jtvd/m/service/applyTelecomService", {
  loading: true,
  loadingTitle: "报名中",
});
export const telecomServiceHistoryApi = post<void, ApplicationHistory | null>(
  "/jtvd/m/service/telecomServiceHistory",
  { loading: true, loadingTitle: "获取中" },
);

/** Applies to become the city partner for door locks. */
export const cityPartnerApplyApi = post<{ areas: JsonText<string[]> }>("/tvd/appapply/cityPartnerApply");
export const cityPartnerApplyHistoryApi = postWithoutArgs<ServerList<ApplicationRecord>>(
  "/tvd/appapply/cityPartnerApplyHistory",
);

export const getRecruitActivityListApi = postWithoutArgs("/tvd/appapply/getRecruitActivityList", {
  loading: true,
});
export const getKdsCityActivityInfoApi = postWithoutArgs("/jtvd/m/service/getKdsCityActivityInfo");
export const kdsCityActivityApi = post<ServerRecord>("/jtvd/m/service/kdsCityActivity");
