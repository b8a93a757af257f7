import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";
import type { Flag, NameByCode } from "./common";

/** "engineer", "groupLeader", "dispatcher", "service" (a service provider), and others to come. */
export type AppRole = string;

/** The signed-in engineer. */
export interface UserInfo {
  id: NumberLike;
  name?: string;
  mobile?: string;
  inviteCode?: string;

  appRole?: AppRole;
  roleList?: ServerList<{ roleType: AppRole; roleName: string }>;

  /** Real-name check: 0 not submitted, 1 passed. */
  idAuth?: NumberLike;
  /** Business-licence check: 1 passed. */
  aicAuth?: NumberLike;
  hasPwd?: Flag;
  hasWithdrawPwd?: Flag;
  hasAllRequiredInfo?: Flag;

  /** 0: the order-taking exam is not passed. */
  passBaseExam?: NumberLike;
  newEngineer?: Flag;
  needTakeTmallRuleExam?: Flag;
  jdExamShow?: Flag;

  /** On vacation: takes no orders. */
  vacationStatus?: Flag;
  /** Barred from the order hall. */
  isOffline?: Flag;
  showEngineerLimitedInfoFlag?: Flag;
  top38CitiesServiceFlag?: Flag;
  /** 1 on, 0 off, -1 may not turn it on. */
  autoAcceptOrderFlag?: NumberLike;
  /** Fixed-price mode. */
  isCareFreeService?: NumberLike;
  isContractService?: Flag;
  /** Under contract for priority lock service, and whether it is set up already. */
  isLockContract?: Flag;
  lockPriorityService?: Flag;

  depositLevelName?: string;
  depositAmount?: NumberLike;
  /** 0: never a member. */
  vipServiceFlag?: NumberLike;
  hasNewMedal?: Flag;

  /** 1: may still bind the engineer who invited him; 2: has done so. */
  canBindInviteCode?: NumberLike;
  canUseAiAppointee?: Flag;
  /** May choose between the native pages and their web versions. */
  couldSelfControlPageVersion?: Flag;
  /** Explains the flags on order cards; `desc` is HTML. */
  flagDescMap?: ServerList<{ flag: string; desc: string }>;
}

export interface AppCommonConfig {
  /** Missing for a guest. */
  userInfo?: UserInfo;
  categoryList?: NameByCode;
  orderTypeArr?: NameByCode;
  depositLevelRatio?: NumberLike;
  /** The category rebate campaign runs. */
  showBackRateActivity?: Flag;
}

export interface OrderConfig {
  /** Reason "4" needs a remark. */
  refuseReasonArr?: NameByCode;
  appointFailedReasons?: ServerList<string>;
  /** Why another visit is needed, by service category. */
  installFailReasons?: Record<string, ServerList<string>>;
  /** Periods of a day, such as "08:00:00-10:00:00". */
  appointTimeArr?: Record<string, string>;
  productTypeArr?: NameByCode;
  orderFilterStatusArr?: NameByCode;
  orderFilterTypeArr?: NameByCode;
  /** Part types (`titleList`), their hints (`holderList`) and, by type name, their sizes. */
  applyPartsList?: ServerRecord;
}

/** The switches that the back office turns at run time. */
export interface ControlConfig {
  showHomeHintForWxChat?: Flag;
  pageAnalyticsEnabled?: NumberLike;
  pageRequestAnalyticsEnabled?: NumberLike;
  ossUploadRetryEnabled?: NumberLike;
  onlineAiChatUrl?: string;
  timeoutRetry?: TimeoutRetry;
}

/** When and where a request that never arrived is sent once more; lists may come as one text. */
export interface TimeoutRetry {
  mode?: NumberLike;
  apiUrl2?: string;
  apis?: ServerList<string> | string;
  networkErrorKeywords?: ServerList<string> | string;
  dnsErrorKeywords?: ServerList<string> | string;
}

/** In force while `time`, the seconds left, is above 0. */
export interface OrderTakingLimit {
  days: number;
  time: number;
}

export interface EngineerLimits {
  accept?: OrderTakingLimit;
  grab?: OrderTakingLimit;
  topCityAccept?: OrderTakingLimit;
  /** Empty: not on the Tmall blacklist. */
  tmallBlackEndDate?: string;
  isInTmallBlackList?: Flag;
  /** The real-name check does not match the person. */
  isInTmallNotSelfBlackList?: NumberLike;
  needAlipayEbppVerify?: NumberLike;
  topRiskCityCanApply?: NumberLike;
}
