import { post, postBare } from "../endpoint";
import type { Flag, JsonText, Paging, RedirectTarget } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

// Service areas and recruitment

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

export interface RecruitServiceInfo {
  /** The three tasks; 0 is not done. */
  aicAuth: NumberLike;
  categoryAuth: NumberLike;
  serviceAreaAuth: NumberLike;
  /** "province|city|district". */
  serviceAreaDetail?: ServerList<string>;
  lockInstallPrice?: NumberLike;
}

export const getRecruitServiceInfo = postBare<RecruitServiceInfo>("/tvd/appuser/getRecruitServiceInfo");

/** An area is "province|city|district". */
export const applyRecruitService = post<{ serviceAreas: JsonText<string[]>; lockInstallPrice?: NumberLike }>(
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

export const getCityServiceApplyResult = postBare<CityServiceApplyResult>(
  "/tvd/appuser/getCityServiceApplyResult",
);
export const recruitServiceApplyApi = post<ServerRecord>("/tvd/appuser/recruitServiceApply");
export const recruitServiceApplyHistoryApi = post<ServerRecord>("/tvd/appuser/recruitServiceApplyHistory");

/** `areas`: districts joined by commas. */
export const furnitureServiceApplyApi = post<{ areas: string }>("/tvd/appuser/furnitureServiceApply");
export const furnitureServiceApplyHistoryApi = postBare<{
  history: ServerList<{ time: string; status: string; reason: string }>;
}>("/tvd/appuser/furnitureServiceApplyHistory");

// Taking orders by itself

/** Turns it on or off: the servers keep the state, so never send it twice. */
export const autoAcceptOrder = post("/tvd/appuser/autoAcceptOrder", {
  loading: true,
  loadingTitle: "设置中",
});

export interface AutoOfferCategory {
  category: NumberLike;
  categoryDesc: string;
  enable: Flag;
  /** 1: among the engineer's categories. */
  hasCategory: NumberLike;
}

export const queryAutoOfferFlagApi = postBare<ServerList<AutoOfferCategory>>(
  "/tvd/appuser/queryAutoOfferFlag",
);

export interface AutoOfferConfig {
  offerConfig: { enable: Flag; installPrice: NumberLike; repairPrice: NumberLike };
  /** Streets by "province|city|district". */
  offerAreas: Record<string, ServerList<string>>;
  cityInfo: { city: string; cityCode: string };
  /** What has to be met first. */
  requiredCond: { idAuth: Flag; depositCondPassed: Flag; orderCountPassed: NumberLike };
}

export const queryAutoOfferConfigDetailApi = post<{ category: NumberLike }, AutoOfferConfig>(
  "/tvd/appuser/queryAutoOfferConfigDetail",
);

export interface AutoOfferBody {
  category: NumberLike;
  /** Empty for a kind of service that is not offered. */
  installPrice: NumberLike;
  repairPrice: NumberLike;
  enable: 1;
  cityInfo: JsonText<{ city: string; cityCode: string }>;
  /** "district|street". */
  offerAreas: JsonText<string[]>;
}

export const submitAutoOfferConfigApi = post<AutoOfferBody>("/tvd/appuser/submitAutoOfferConfig");
export const closeAutoOfferConfigApi = post<{ category: NumberLike }>("/tvd/appuser/closeAutoOfferConfig");

// Growth, scores and evaluations

export interface Experience {
  nowExp: NumberLike;
  nextLevelExp: NumberLike;
  level: NumberLike;
}

export const getStarCardApi = postBare<Experience>("/tvd/appuser/getStarCard");

export interface GrowthTask {
  name: string;
  points: NumberLike;
  finished?: Flag;
  /** Route key, or "interestsDesc" for the web page about the rights. */
  link?: string;
  query?: Record<string, string>;
}

export interface Growth {
  expInfo: Experience;
  rightsInfo?: ServerRecord;
  tasks: ServerList<GrowthTask>;
  engineerLevelList: ServerList<ServerRecord>;
}

export const getStarPointsApi = postBare<Growth>("/tvd/appuser/getStarPoints");
export const getAccountRights = postBare<{
  grabLimit: NumberLike;
  offerLimit: NumberLike;
  commissionRate: NumberLike;
}>("/tvd/appuser/getAccountRights");
export const getDepositRightsConfigApi = postBare("/tvd/appuser/getDepositRightsConfig", {
  loading: true,
  loadingTitle: "获取信息中",
});

/** What was reached, by medal key; 0 or empty is not earned. */
export const medalWallApi = postBare<Record<string, NumberLike>>("/tvd/appuser/medalWall");

export interface CreditScoreHint {
  /** HTML; empty or false when nothing must be shown. */
  maskHint?: string | boolean;
  needPayDeposit?: Flag;
  needSupDeposit?: Flag;
  needExam?: Flag;
}

export const getServiceCreditScoreInfoApi = post<{ mask: 1 }, CreditScoreHint>(
  "/tvd/appuser/getServiceCreditScoreInfo",
);
export const readCreditScoreHintApi = postBare("/tvd/appuser/readCreditScoreHint");

export const getEvaluateCountsApi = postBare<{
  evaluateCounts: ServerList<{ type: NumberLike; name: string; count: NumberLike }>;
}>("/tvd/appuser/getEvaluateCounts", { loading: true, loadingTitle: "获取中" });
export const getEvaluateRecordsApi = post<
  Paging & { type: NumberLike },
  { records: ServerList<ServerRecord> }
>("/tvd/appuser/getEvaluateRecords");

type WeekRate = "appointInTimeRate" | "signInTimeRate" | "complaintRate" | "assignRate";

export interface WeekScore {
  statistics_score: Record<`${WeekRate}Score`, NumberLike>;
  score: NumberLike;
  judge: string;
  city: string;
  /** Among the engineers of his city. */
  rank: NumberLike;
  startDate: string;
  endDate: string;
}

/** Rates and their changes are fractions. */
export interface WeekReport extends WeekScore, Record<`${WeekRate}Diff`, NumberLike> {
  statistics: Record<WeekRate, NumberLike>;
}

/** Empty when he had no orders. */
export const getLastWeekStatisticsDetailApi = postBare<WeekReport | never[]>(
  "/tvd/appuser/getLastWeekStatisticsDetail",
);

/** For the home tab's pop-up; empty when there is nothing to tell. */
export const getLastWeekStatisticsMaskApi = postBare<(WeekScore & { content: string }) | never[]>(
  "/tvd/appuser/getLastWeekStatisticsMask",
);

/** The figures on the picture that is shared after a finished order. */
export const getHistoryStatisticsApi = postBare<{
  registerDays: NumberLike;
  finishedCount: NumberLike;
  goodReviewCount: NumberLike;
}>("/tvd/appuser/getHistoryStatistics");

export interface EngineerFigures {
  creditScore: NumberLike;
  dayOfferLimit: NumberLike;
  dayGrabLimit: NumberLike;
  levelName: string;
  totalBalances: NumberLike;
  points: NumberLike;
  /** The amounts are hidden. */
  totalBalancesClose: Flag;
}

export const queryEngineerLimitInfoApi = postBare<EngineerFigures>("/tvd/appuser/queryEngineerLimitInfo");

/** 1 hides the amounts on the user tab. */
export const changeTotalBalancesOnOffApi = post<{ close: 0 | 1 }>("/tvd/appuser/changeTotalBalancesOnOff");

// Notices, hints and red dots

export const getIndexNoticesApi = postBare<{
  list: ServerList<RedirectTarget & { content: string; webView?: string }>;
}>("/jtvd/m/index/getIndexNotices");
export const getNotReadFlagsApi = postBare<{ msgHasNotRead?: Flag; toExpiredPointsHint?: Flag }>(
  "/jtvd/m/index/getNotReadFlags",
);

/** `agree` other than "1" asks for the agreement; `showNewCategory` names a category to announce. */
export const getAccountTipConfigs = post<void, { agree?: NumberLike; showNewCategory?: string }>(
  "/tvd/appuser/getAccountTipConfigs",
);
export const systemNotifyConfirm = post<{ confirmType: "thirdpartyFiveStar" | "emptyRun" }>(
  "/tvd/appuser/systemNotifyConfirm",
);

export const appReviewHintApi = postBare<{ appReviewHint: Flag }>("/tvd/appuser/appReviewHint");

/** "1" rates the app in the market, "2" writes feedback, "0" does neither. */
export const appReviewApi = post<{ type: "0" | "1" | "2" }>("/tvd/appuser/appReview");

/** `pics` are object keys. */
export const feedbackApi = post<{ type: NumberLike; content: string; pics: JsonText<string[]> }>(
  "/tvd/appuser/feedback",
  { loading: true, loadingTitle: "提交中" },
);

/** False: the engineer still has to be led to his profile picture. */
export const avatarHintApi = postBare<{ avatarHint: Flag }>("/tvd/appuser/avatarHint");
export const hasSeenAvatarHintApi = postBare("/tvd/appuser/hasSeenAvatarHint");
export const myProfileUpdateHintApi = postBare("/jtvd/m/user/settingCenter/myProfileUpdateHint");
export const hasSeenMyProfileUpdateHintApi = postBare(
  "/jtvd/m/user/settingCenter/hasSeenMyProfileUpdateHint",
);
export const hasSeenAutoOfferUpdateHintApi = postBare(
  "/jtvd/m/user/settingCenter/hasSeenAutoOfferUpdateHint",
);
export const saveClickOperateApi = post<ServerRecord>("/tvd/appuser/saveClickOperate", {
  showFailToast: false,
});

// Check-ins, and shares that web pages report by name

export const dayAttend = postBare("/tvd/appuser/dayAttend");
export const monthAttendInfo = postBare("/tvd/appuser/monthAttendInfo");
export const attendShareApi = postBare("/jtvd/m/index/attendShare");
export const fiveStarShareApi = postBare("/jtvd/m/index/fiveStarShare");
export const serviceStatisticsShareApi = post<ServerRecord>("/jtvd/m/index/serviceStatisticsShare");
