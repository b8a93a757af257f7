import { $apis } from "@/apis";
import { asReported } from "@/apis/reportedFailure";
import { listOf } from "@/apis/serverList";
import { normalizeTimeoutRetryConfig } from "@/apis/timeoutRetry";
import type { ApiResponse } from "@/apis/types";
import type { HallOrder } from "@/apis/records/order";
import type { ControlConfig, EngineerLimits } from "@/apis/records/user";
import { showFailure } from "@/common/showFailure";
import { platformWebsites } from "@/common/utils/addresses";
import { getObject } from "@/common/utils/files";
import { handleOtherPage } from "@/common/utils/navigation";
import { $mRoutesConfig } from "@/config/routes.config";
import {
  events,
  getCurrentPages,
  hideLoading,
  phone,
  phoneIsWhole,
  reportProgramError,
  showModal,
} from "@/kit";
import { registerConfigGatePrefetch } from "@/utils/configGate";
import { frontendSetPoint } from "@/utils/frontendSetPoint";
import { waitForVersionCheck } from "@/utils/versionCheck";
import { keepCollectedFees, mutations, sendCollectedFees } from "./mutations";
import { state } from "./state";

type ControlConfigAnswer = ApiResponse<ControlConfig> | undefined;
let controlConfigPending: Promise<ControlConfigAnswer> | undefined;

async function fetchControlConfig(): Promise<ControlConfigAnswer> {
  try {
    const answer = await $apis.appnewSomeControlConfigApi();
    const config: ControlConfig = answer.data ?? {};
    config.showHomeHintForWxChat = 0;
    config.timeoutRetry = normalizeTimeoutRetryConfig(config.timeoutRetry);
    mutations.SET_SOME_CONTROL_CONFIG_BY_GO(config);
    events.emit("appnewSomeControlConfigUpdated", config);
    return answer;
  } catch (failure) {
    reportProgramError(failure);
    return undefined;
  }
}

/** Returns a function whose calls share one request until its answer arrives, unless the session has changed. */
function shared<Answer>(fetch: () => Promise<Answer>): () => Promise<Answer> {
  let pending: { token: string; answer: Promise<Answer> } | undefined;
  return () => {
    if (pending?.token === state.token) return pending.answer;
    const mine = { token: state.token, answer: fetch() };
    pending = mine;
    const end = () => {
      if (pending === mine) pending = undefined;
    };
    mine.answer.then(end, end);
    return mine.answer;
  };
}

/**
 * For this time after loading, the user record is not reloaded: engineers often leave the app for a moment, such as for
 * a call.
 */
const COMMON_CONFIG_FRESH_MS = 60_000;

/**
 * When the user record was last requested. Starts with the present time, because the startup loads the record itself.
 */
let commonConfigAskedAt = Date.now();
let commonConfigRequests = 0;
let storedCommonConfig = 0;

async function fetchCommonConfig() {
  const { token } = state;
  const request = ++commonConfigRequests;
  commonConfigAskedAt = Date.now();
  const { data } = await $apis.getAppCommonConfigV2Api();
  // Ignore the answer if the engineer has signed out meanwhile, or if a newer one is already stored.
  if (token !== state.token || request < storedCommonConfig) return;
  storedCommonConfig = request;
  mutations.SET_APPCOMMONCONFIG(data);
}

/** Stores an answer about the engineer, unless the session has changed meanwhile. */
async function fetchFor<Answer extends { data: unknown }>(
  fetch: () => Promise<Answer>,
  store: (data: Answer["data"]) => void,
): Promise<Answer> {
  const { token } = state;
  const answer = await fetch();
  if (token === state.token) store(answer.data);
  return answer;
}

/** Signs the engineer out and rejects if the account no longer has the chosen role. */
async function checkRole() {
  const user = state.appCommonConfig.userInfo;
  const holdsRole = listOf(user?.roleList).some((role) => role.roleType === user?.appRole);
  // Guests have no user record, so there is no role to check.
  if (!user || holdsRole) return;

  await waitForVersionCheck();
  await $apis.resetSelectRoleApi();
  // Hide the caller's loading mask, because the engineer has to answer the following dialog.
  hideLoading();
  const content = "您的账户角色有误,请重新登录";
  await showModal({ title: "系统提示", content, showCancel: false });
  await endSession();
  throw asReported({ success: false, data: {}, msg: content });
}

const renewCommonConfig = shared(async () => {
  await fetchCommonConfig();
  await checkRole();
});

/**
 * Actions that load data from the servers into the store. They reject if the request fails, unless their comment says
 * otherwise.
 */
const fetches = {
  /**
   * Loads the control configuration. Never rejects. Calls share one request until its answer arrives. Other requests
   * wait for it, unless `silent` is true.
   */
  getAppnewSomeControlConfig({ silent }: { silent?: boolean } = {}): Promise<ControlConfigAnswer> {
    if (controlConfigPending) return controlConfigPending;
    const fetch = fetchControlConfig().finally(() => (controlConfigPending = undefined));
    controlConfigPending = fetch;
    if (!silent) registerConfigGatePrefetch(fetch);
    return fetch;
  },

  /**
   * Loads the user record. Also rejects if the account no longer has the chosen role; the engineer then has to sign in
   * again.
   */
  async getAppCommonConfig() {
    await fetchCommonConfig();
    fetches.setJavaSession().catch(reportProgramError);
    await checkRole();
  },
  /**
   * Reloads the user record if it is old or the engineer has several roles, which can be switched on another phone. Call
   * this when the app returns to the front, and when a page that names the role is shown.
   */
  async refreshAppCommonConfig() {
    const hasSeveralRoles = listOf(state.appCommonConfig.userInfo?.roleList).length > 1;
    // `Math.abs`, because the phone's clock may have been set back since.
    const isFresh = Math.abs(Date.now() - commonConfigAskedAt) < COMMON_CONFIG_FRESH_MS;
    if (state.token && (hasSeveralRoles || !isFresh)) await renewCommonConfig();
  },
  async setJavaSession() {
    await $apis.saveJavaSessionApi();
  },

  getOrderConfig: shared(() => fetchFor(() => $apis.getOrderConfigApi(), mutations.SET_ORDERCONFIG)),
  async getAppNewH5PagesConfig() {
    const answer = await $apis.getAppNewH5PagesConfigApi();
    mutations.SET_NEW_VERSION_PAGE_LIST_CONFIG(answer.data);
    return answer;
  },
  /** Loads the tiles of a screen. `type` 1: home shortcuts, 2: user tab, 3: all functions. */
  setAppEntryConfig: (type: 1 | 2 | 3) =>
    fetchFor(
      () => $apis.appEntryConfigApi({ type }),
      (data) => mutations.SET_APP_ENTRY_CONFIG({ [type]: data }),
    ),
  getBannerList: () => fetchFor(() => $apis.getBannerListApi(), mutations.SET_BANNERLIST),
  /** Loads the campaigns that this engineer can take part in. */
  getActivityValid: () => fetchFor(() => $apis.getActivityValidApi(), mutations.SET_ACTIVITYVALIDOBJ),
  getProfile: () => fetchFor(() => $apis.getProfileApi(), mutations.SET_PROFILE),
  getServiceBaseInfo: () => fetchFor(() => $apis.getServiceBaseInfo(), mutations.SET_SERVICEBASEINFO),
  getHalfLengthPortrait: () =>
    fetchFor(() => $apis.getHalfLengthPortraitApi(), mutations.SET_HALFLENGTHPORTRAIT),
  getServiceCreditScoreInfo: () =>
    fetchFor(() => $apis.getServiceCreditScoreInfoApi({ mask: 1 }), mutations.SET_SERVICECREDITSCOREINFO),
  getTagsList: () => fetchFor(() => $apis.getTagsListApi(), mutations.SET_SCHOOLNOTIFYTAGSLIST),
  async checkSubscribeTvd() {
    const { data } = await fetchFor(
      () => $apis.checkSubscribeTvdGzhApi(),
      ({ subscribe }) => mutations.SET_SUBSCRIBETVDFLAG(subscribe),
    );
    return data.subscribe;
  },
  async getQueryEngineerLimitedInfo(orderNo = ""): Promise<EngineerLimits> {
    const fetch = () => $apis.queryEngineerLimitedInfoApi({ orderNo });
    return (await fetchFor(fetch, mutations.SET_QUERYENGINEERLIMITEDINFO)).data;
  },
  /** Loads the warnings that keep the engineer from taking orders. */
  getServiceBlackInfo: () =>
    fetchFor(() => $apis.queryServiceBlackInfoApi(), mutations.SET_SERVICEWARNINGCONFIRMDATA),
  /** Loads the flags for red dots and hints. Does not wait for the answer, and never rejects. */
  async getNotReadFlags() {
    fetchFor(() => $apis.getNotReadFlagsApi(), mutations.SET_CURRENTNOTREADFLAGS).catch(reportProgramError);
  },
};

/** Deletes the session on the phone, also the ones that the platform's web pages have there. */
function clearSession() {
  const hadSession = state.token !== "";
  mutations.SET_LOGOUT();
  if (!hadSession) return;
  phoneIsWhole
    .then(() => Promise.all(platformWebsites().map(phone.signOutOfWebsite)))
    .catch(reportProgramError);
}

/** Signs out. The session ends only if the servers have ended it. */
async function endSession() {
  $apis.jLogout().catch(reportProgramError);
  const isWebPage = ["wx", "smallRoutine"].includes(state.platformType);
  try {
    await $apis.logout();
    // Not `goOtherPage`: it may ignore this call as a double tap, and the engineer would stay on a page without a
    // session.
    handleOtherPage({ path: "login", query: { logout: isWebPage }, jumpMethod: "reLaunch" });
    clearSession();
  } catch (failure) {
    // The servers have not ended the session, so the engineer stays signed in and sees why.
    showFailure(failure);
  }
}

/**
 * Replaces the current page by the sign-in or registration page. Does not use `goOtherPage`, which ignores calls for
 * half a second: if a page that was just opened causes this, the call would be ignored.
 */
async function openInstead(path: "login" | "reg") {
  await waitForVersionCheck();
  const isOpen = `/${getCurrentPages().at(-1)?.route}` === $mRoutesConfig[path].path;
  // Several failed requests can lead here. Do not open the page again: that would delete what has been typed there.
  if (!isOpen) handleOtherPage({ path, jumpMethod: "redirectTo" });
}

const session = {
  async logout() {
    void endSession();
  },
  /** Opens the sign-in page. Call this when the servers no longer know the session. */
  async reLogin() {
    clearSession();
    await openInstead("login");
  },
  async goReg() {
    await openInstead("reg");
  },
  /** Stores the address of the first page, which WeChat on iPhones needs. Only web pages call this. */
  async setIosInitUrl() {
    mutations.SET_IOSINITURL(location.href.split("#")[0] ?? "");
  },
};

/** Changes the cards of one list in the hall. */
const changeHallList = (type: "offer" | "grab" | "other", change: (cards: HallOrder[]) => HallOrder[]) =>
  mutations.SET_TASK_ORDERLISTS({ type, orders: change(state.task_orderLists[type]) });

const hall = {
  /**
   * Updates the hall card that was opened last: reloads it if it is an order to bid on; removes it if it is a
   * fixed-price order that was taken meanwhile.
   */
  async updateTaskOfferCard(order?: { orderNo?: string }) {
    const orderNo = state.clickedCurOrderNo || order?.orderNo;
    if (!orderNo) return;
    mutations.SET_CLICKEDCUROFFERORDERNO("");
    const isIt = (card: HallOrder) => card.orderNo === orderNo;

    if (state.task_orderLists.offer.some(isIt)) {
      $apis
        .getOfferOrderList({ orderNo })
        .then(({ data }) => {
          const [fresh] = listOf(data.orders);
          if (fresh) changeHallList("offer", (cards) => cards.map((card) => (isIt(card) ? fresh : card)));
        })
        .catch(reportProgramError);
    }
    if (state.task_orderLists.grab.some(isIt)) {
      $apis
        .getCareFreeOrderList({ orderNo })
        .then(({ data }) => {
          if (!listOf(data.orders).length)
            changeHallList("grab", (cards) => cards.filter((card) => !isIt(card)));
        })
        .catch(reportProgramError);
    }
  },

  async updateTaskGrabCard(order?: { orderNo?: string }) {
    const isIt = (card: HallOrder) => card.orderNo === order?.orderNo;
    const type = (["grab", "other"] as const).find((list) => state.task_orderLists[list].some(isIt));
    if (type) changeHallList(type, (cards) => cards.filter((card) => !isIt(card)));
  },
};

interface FeeList {
  orderNo: string;
  type: "platform" | "customer";
  fees: object[];
}

const orderWork = {
  /** Loads or saves the draft of a measurement. Returns it as JSON text, which is an empty list if none was saved. */
  async getOrSaveTempMeasureInfo(request: { orderNo: string; type: "get" | "save"; info?: string }) {
    const { data } = await $apis.getOrSaveTempMeasureInfoApi(request);
    return data?.info;
  },

  /**
   * Saves an order's extra fees that were not submitted yet. `reason` is the step that caused this, for the event point.
   * Web pages leave out `list` and commit the list to the store instead.
   */
  async saveTempExtraFeeInfo(reason: string, list?: FeeList) {
    const orderNo = list?.orderNo ?? state.extraFeeApplyOrderNo;
    const info = JSON.stringify(list?.fees ?? state.extraFeeApplyData);
    const extraFeeType = list?.type ?? (state.extraFeeApplyType || "platform");
    await $apis.saveTempExtraFeeInfoApi({ orderNo, info, type: extraFeeType });
    frontendSetPoint({
      type: "extraFeeApplySave",
      remark: "附加费临时保存",
      pointData: { type: reason, extraFeeType, orderNo, info },
    });
  },

  /**
   * Saves the collected fees on the servers. Unlike the mutation `SET_CUSTOMER_EXTRA_FEE_RECORD`, it stores them in the
   * app only once the servers have them.
   */
  async saveCustomerExtraFeeRecord(record: Parameters<typeof sendCollectedFees>[0]) {
    const answer = await sendCollectedFees(record);
    keepCollectedFees(record);
    return answer;
  },

  /** Checks whether the order allows extra fees. If not, rejects with a text for the engineer. */
  async getOrderIsCanApplyExtraFee(orderNo: string) {
    const { data } = await $apis.applyMoneyOperates({ orderNo });
    const extraFee = listOf(data).find((operation) => operation.title === "附加费申请");
    if (extraFee?.errMsg) throw extraFee.errMsg;
  },

  async removeOssObject(address: string) {
    $apis
      .delOssObjectApi({ object: getObject(address) })
      .then(({ msg }) => console.debug(msg))
      .catch(reportProgramError);
  },
};

export const actions = { ...fetches, ...session, ...hall, ...orderWork };

type AllActions = typeof actions;
declare module "./index" {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type
  interface Actions extends AllActions {}
}
