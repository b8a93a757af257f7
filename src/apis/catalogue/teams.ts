import { getBare, post, postBare } from "../endpoint";
import type { Flag, JsonText, NameByCode } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

// The engineer's service profile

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
    serviceAreas?: ServerList<ServerRecord>;
    /** Region names joined by "|". */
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

// Teams

export interface OutletMember extends ServerRecord {
  id: NumberLike;
  identityLevel?: "service" | "dispatcher" | "engineer";
}

export interface Team {
  serviceName: string;
  serviceAddress: string;
  /** 1: on vacation. */
  serviceVacationStatus: NumberLike;
  membersInfo: ServerList<OutletMember>;
  groupInfo: ServerList<ServerRecord>;
}

/** The engineer's own team. */
export const team = post<void, Team>("/tvd/appteam/team", { loading: true, loadingTitle: "获取团队详情中" });

/** Every team that the engineer belongs to; "service" marks his own. */
export const teamList = postBare<{
  teamList: ServerList<ServerRecord & { id: NumberLike; identity: "service" | "dispatcher" | "normal" }>;
}>("/tvd/appteam/teamList");

/** What the form for a new team starts with. */
export const createTeamGet = getBare<{ name: string; mobile: string; city: string; address: string }>(
  "/tvd/appteam/createTeam",
);
export const createTeamPost = post<{ serviceName: string; address: string }>("/tvd/appteam/createTeam");

/** `inviteCode` has six characters. */
export const joinTeam = post<{ inviteCode: string }>("/tvd/appteam/joinTeam");
export const inviteJoin = post<void, { inviteCode: string; wxCodeUrl: string }>("/tvd/appteam/inviteJoin");

/** A refusal comes as a success with a reason: he leads a group, or the team has open orders. */
export const exitTeam = post<
  { teamIdList: JsonText<NumberLike[]> },
  { failReason?: "groupHeadman" | "orders" }
>("/tvd/appteam/exitTeam", { loading: true, loadingTitle: "退出中" });
export const deleteTeamMember = post<{ engineerId: NumberLike }>("/tvd/appteam/deleteTeamMember");
export const changeTeamMemberLevel = post<{ engineerId: NumberLike; level: "dispatcher" | "normalEngineer" }>(
  "/tvd/appteam/changeTeamMemberLevel",
);

/** Starts the vacation, or ends it when there is one: never send it twice. */
export const teamVacation = post("/tvd/appteam/teamVacation");
export const getEngineerEletronicCard = post<ServerRecord>("/tvd/appteam/getEngineerEletronicCard", {
  loading: true,
  loadingTitle: "获取数据中",
});

// Groups of a team; a `groupId` is fields joined by "|", the second of them the leader's id

export const groupDetail = post<
  { groupId: string },
  {
    groupName: string;
    groupMembers: ServerList<{ id: NumberLike; name: string; mobile: string; wxImageUrl: string }>;
  }
>("/tvd/appteam/groupDetail");
export const createGroup = post<{
  groupName: string;
  headmanId: NumberLike;
  memberIdList: JsonText<NumberLike[]>;
}>("/tvd/appteam/createGroup");
export const changeGroupName = post<{ groupId: string; newGroupName: string }>(
  "/tvd/appteam/changeGroupName",
);
export const changeGroupHeadman = post<{ groupId: string; id: NumberLike }>(
  "/tvd/appteam/changeGroupHeadman",
);
export const dismissGroup = post<{ groupId: string }>("/tvd/appteam/dismissGroup");
export const addGroupMembers = post<{ groupId: string; newMemberIds: JsonText<NumberLike[]> }>(
  "/tvd/appteam/addGroupMembers",
);
export const deleteGroupMember = post<{ groupId: string; deleteIdList: JsonText<NumberLike[]> }>(
  "/tvd/appteam/deleteGroupMember",
);

/** Engineers of the team who are in no group. */
export const getNotInGroupEngineers = post<
  void,
  ServerList<{ id: NumberLike; name: string; mobile: string; wx_image: string }>
>("/tvd/appteam/getNotInGroupEngineers", { loading: true, loadingTitle: "加载中" });

/** The team's groups; `inGroup` 1 marks the engineer's. */
export const getChangeGroupInfo = post<
  { engineerId: NumberLike },
  ServerList<{ groupId: string; groupName: string; inGroup: NumberLike }>
>("/tvd/appteam/getChangeGroupInfo");
export const changeGroup = post<{ oldGroupId: string; newGroupId: string; engineerId: NumberLike }>(
  "/tvd/appteam/changeGroup",
);

// Service scores; days are like "2024-05-20", role 1 is engineer, 2 dispatcher

export interface ServiceScore {
  /** Set for an outlet. */
  vendorId?: NumberLike;
  engineerId: NumberLike;
  averageScore: NumberLike;
  scores: { daily: ServerList<[date: string, score: NumberLike]> };
  /** Lists of records from a person's id to his name. */
  roles?: { engineer?: ServerList<NameByCode>; assigner?: ServerList<NameByCode> };
}

export const getMyServiceScore = post<
  { startDate: string; endDate: string; role?: 1 | 2 | ""; engineerId?: NumberLike },
  ServiceScore
>("/tvd/wxServiceScore/getMyServiceScore");

/** By order number. */
export interface ScoredOrders {
  list: Record<string, { pointTotal: NumberLike; scoreDetail: Record<string, ScoreByDate> }>;
}

interface ScoreByDate {
  score: NumberLike;
  engineer?: string;
  assigner?: string;
  description?: string;
}

export const userServiceScoreDetail = post<
  { role: 1 | 2; engineerId: NumberLike; date: string; contactMobile?: string },
  ScoredOrders
>("/tvd/wxServiceScore/userServiceScoreDetail");
export const vendorServiceScoreDetail = post<
  {
    date: string;
    page?: number;
    pageSize?: number;
    engineerId?: NumberLike;
    contactMobile?: string;
    role?: 1 | 2;
  },
  ScoredOrders
>("/tvd/wxServiceScore/vendorServiceScoreDetail");

export interface ScoreRankingRow {
  engineerId: NumberLike;
  name: string;
  mobile: string;
  headerImgUrl: string;
  averageScore: NumberLike;
}

/** The ranking under the role's name: "工程师" or "派单员". */
export const userServiceScores = post<
  {
    startDate: string;
    endDate: string;
    roles: 1 | 2;
    order: string;
    keywords: string;
    page: number;
    pageSize: number;
  },
  { list: Record<string, ServerList<ScoreRankingRow>> }
>("/tvd/wxServiceScore/userServiceScores");
export const scoreStatistics = post<ServerRecord>("/tvd/appteam/scoreStatistics");

// Merchants bound to a provider

export const getBindChannelList = post<void, { list: ServerList<ServerRecord & { name: string }> }>(
  "/tvd/appchannel/getBindChannelList",
);
export const bindChannel = post<{ bindCode: string; channelName: string }>("/tvd/appchannel/bindChannel");

/** What merchants type to bind the provider. */
export const getServiceCode = post<void, { code: string; mobile: string }>("/tvd/appchannel/getServiceCode");

// Applications

export interface ApplicationRecord {
  time: string;
  status: string;
  reason?: string;
}

export interface ApplicationHistory {
  history: ServerList<ApplicationRecord>;
  depositAmount?: NumberLike;
}

export interface ProjectsApplication {
  /** Category key to price. */
  serviceTypes: JsonText<Record<string, NumberLike>>;
  /** Region names joined by "|". */
  areas: JsonText<string[]>;
  teamNum: NumberLike;
  projectsInfo: JsonText<ServerRecord[]>;
}

/** An empty application asks whether the engineer may apply. */
export const applyProjectsServiceApi = post<Partial<ProjectsApplication>>(
  "/jtvd/m/service/applyProjectsService",
  { loading: true, loadingTitle: "提交申请中" },
);
export const projectsServiceConfigApi = postBare<ServerRecord & { productTypeConfig: NameByCode }>(
  "/jtvd/m/service/projectsServiceConfig",
);
export const projectServiceHistoryApi = post<void, ApplicationHistory>(
  "/jtvd/m/service/projectServiceHistory",
  { loading: true, loadingTitle: "获取中" },
);

export const applyTelecomServiceApi = postBare("/jtvd/m/service/applyTelecomService", {
  loading: true,
  loadingTitle: "报名中",
});
export const telecomServiceHistoryApi = post<void, ApplicationHistory>(
  "/jtvd/m/service/telecomServiceHistory",
  { loading: true, loadingTitle: "获取中" },
);

/** City partner for door locks. */
export const cityPartnerApplyApi = post<{ areas: JsonText<string[]> }>("/tvd/appapply/cityPartnerApply");
export const cityPartnerApplyHistoryApi = postBare<ServerList<ApplicationRecord>>(
  "/tvd/appapply/cityPartnerApplyHistory",
);

export const getRecruitActivityListApi = postBare("/tvd/appapply/getRecruitActivityList", { loading: true });
export const getKdsCityActivityInfoApi = postBare("/jtvd/m/service/getKdsCityActivityInfo");
export const kdsCityActivityApi = post<ServerRecord>("/jtvd/m/service/kdsCityActivity");

// Registration of an invited merchant

export const getRegisterDynamicCodeApi = post<{ mobile: string; captchaKey: string; captchaVal: string }>(
  "/merchant/user/getRegisterDynamicCode",
);
export const registerApi = post<{
  mobile: string;
  userName: string;
  registerCode: string;
  registerFrom: "invite";
  smsCode: string;
}>("/merchant/user/register");
