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

  /** 0 until the engineer has passed the exam that is needed to take orders. */
  passBaseExam?: Flag;
  newEngineer?: Flag;
  needTakeTmallRuleExam?: Flag;
  jdExamShow?: Flag;

  /** The engineer is on vacation and takes no orders. */
  vacationStatus?: Flag;
  /** Whether the engineer is on the platform's blacklist and may not use the order hall. */
  isOffline?: Flag;
  showEngineerLimitedInfoFlag?: Flag;
  top38CitiesServiceFlag?: Flag;
  /** Whether dispatched orders are accepted automatically: 1 on, 0 off, -1 not allowed. */
  autoAcceptOrderFlag?: NumberLike;
  /** 1: the fixed-price mode is on. */
  isCareFreeService?: NumberLike;
  isContractService?: Flag;
  /** The engineer has a contract for the priority lock service. */
  isLockContract?: Flag;
  /** The priority lock service is set up. */
  lockPriorityService?: Flag;

  depositLevelName?: string;
  depositAmount?: NumberLike;
  /** 1: the engineer is a member; 0: they have never been a member; other values: their membership has ended. */
  vipServiceFlag?: Flag;
  hasNewMedal?: Flag;

  /** 1: the engineer can still enter who invited them; 2: this is done. */
  canBindInviteCode?: NumberLike;
  canUseAiAppointee?: Flag;
  /** The engineer can choose between pages of the app and their web versions. */
  couldSelfControlPageVersion?: Flag;
  /** Explanations of the flags on order cards; `desc` is HTML. */
  flagDescMap?: ServerList<{ flag: string; desc: string }>;
}

export interface AppCommonConfig {
  /** Missing for a guest. */
  userInfo?: UserInfo;
  categoryList?: NameByCode;
  orderTypeArr?: NameByCode;
  depositLevelRatio?: NumberLike;
  /** The category rebate campaign is running. */
  showBackRateActivity?: Flag;
}

export interface OrderConfig {
  /** Reasons to refuse an order. Reason "4" needs a remark. */
  refuseReasonArr?: NameByCode;
  appointFailedReasons?: ServerList<string>;
  /** Reasons why another visit is needed, by service category. */
  installFailReasons?: Record<string, ServerList<string>>;
  /** Periods of a day for visits, such as "08:00:00-10:00:00". */
  appointTimeArr?: Record<string, string>;
  productTypeArr?: NameByCode;
  orderFilterStatusArr?: NameByCode;
  orderFilterTypeArr?: NameByCode;
  /** Part types (`titleList`), their hints (`holderList`) and, by type name, their sizes. */
  applyPartsList?: ServerRecord;
}

/** Settings that the back office can change while the app is running. */
export interface ControlConfig {
  showHomeHintForWxChat?: Flag;
  pageAnalyticsEnabled?: NumberLike;
  pageRequestAnalyticsEnabled?: NumberLike;
  ossUploadRetryEnabled?: NumberLike;
  onlineAiChatUrl?: string;
  timeoutRetry?: TimeoutRetry;
}

/** When and to which host a request without an answer is sent again. The servers may send a list as a single text. */
export interface TimeoutRetry {
  mode?: NumberLike;
  apiUrl2?: string;
  apis?: ServerList<string> | string;
  networkErrorKeywords?: ServerList<string> | string;
  dnsErrorKeywords?: ServerList<string> | string;
}

/** A ban on taking orders. It is valid while `time`, the number of seconds left, is above 0. */
export interface OrderTakingLimit {
  days: number;
  time: number;
}

export interface EngineerLimits {
  accept?: OrderTakingLimit;
  grab?: OrderTakingLimit;
  topCityAccept?: OrderTakingLimit;
  /** Last day on the Tmall blacklist; empty if the engineer is not on it. */
  tmallBlackEndDate?: string;
  isInTmallBlackList?: Flag;
  /** Not 0 if the person does not match their real-name check. */
  isInTmallNotSelfBlackList?: Flag;
  needAlipayEbppVerify?: Flag;
  topRiskCityCanApply?: Flag;
}
