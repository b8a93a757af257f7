import { $apis } from "@/apis";
import { LOGIN_EXPIRED, NOT_REGISTERED } from "@/apis/errorCodes";
import { failureText } from "@/apis/failureText";
import type { RedirectTarget } from "@/apis/records/common";
import type { ApiResponse, RequestFailure } from "@/apis/types";
import { $AppEntryController } from "@/common/appEntryController";
import { getRequestParameters, handleOtherPage } from "@/common/utils";
import { developmentHosts } from "@/config/index.config";
import { idle, navigation, pause, reportProgramError, showModal, storage, type Query } from "@/kit";
import { INVITATION_KEY } from "@/pages/login/inviteCode";
import { countOrdersAhead } from "@/pages/tabBar/home/ahead";
import { $store } from "@/store";
import { decodedOnce } from "@/utils/addressParts";
import { frontendSetUserClientInfo } from "@/utils/frontendSetPoint";
import { holdForVersionCheck } from "@/utils/versionCheck";
import { waitNetworkReady } from "./waitNetworkReady";

interface LaunchPage {
  /** Somebody else has navigated since: the road ends where it stands. */
  isClosed(): boolean;
  /** Ends only when the new version cannot be installed here, or with the page. */
  offerUpdate(): Promise<void>;
}

/** How long a start waits for a slow service if the phone has stored what the pages need. */
const LONGEST_WAIT_MS = 4000;
/** How long a start takes at least. */
const SHORTEST_START_MS = 500;
/** The app's first start has begun with the tap on its icon, long before this page; later ones begin here. */
let beganAt: number | undefined = 0;

/** Not by `goOtherPage`: a tap that led here less than half a second ago would hold the road up for good. */
const relaunch = (path: "home" | "login", query?: Query) =>
  handleOtherPage({ path, query, jumpMethod: "reLaunch" });

/** From the launch options to the first page that the engineer works with. */
export async function runStartup(options: Query, page: LaunchPage): Promise<void> {
  const waitsUntil = (beganAt ?? performance.now()) + SHORTEST_START_MS;
  beganAt = undefined;
  keepOptions(options);
  if (options.ignoreToken) {
    $store.commit("SET_REDIRECTURL", null);
    if (await open("reLaunch", decodedOnce(options.appRedirectUrl ?? ""))) return;
  }
  $store.commit("SET_SYSTEMINFO");
  $store.commit("SET_ACTIVITYVALIDOBJ", {});

  await waitNetworkReady();
  if (page.isClosed()) return;
  /** Lets an engineer whose data is on the phone begin although a service does not answer. */
  const inTime = <Answer>(answer: Promise<Answer>, otherwise: Answer) =>
    $store.state.token && $store.state.appCommonConfig.userInfo
      ? Promise.race([answer, patience.then(() => otherwise)])
      : answer;
  const patience = pause(LONGEST_WAIT_MS);
  const versionCheck = checkVersion(page, inTime);
  holdForVersionCheck(versionCheck);
  // Not without a session: the servers would give a guest's configuration, which must not be kept.
  const config = $store.state.token ? $store.dispatch("getAppCommonConfig") : undefined;
  config?.catch(() => {});
  if (config && !options.appRedirectUrl) countOrdersAhead();
  const sessionCheck = checkSession();
  await Promise.all([versionCheck, pause(waitsUntil - performance.now())]);
  const session = await inTime(sessionCheck, "unknown");
  if (page.isClosed()) return;
  const mayBeSignedIn = session === "valid" || (session !== "none" && Boolean($store.state.token));
  const isSignedIn = mayBeSignedIn && (await inTime(loadCommonConfig(page, config), true));
  if (page.isClosed()) return;
  if (isSignedIn) return openTarget(options.appRedirectUrl);
  $store.commit("SET_CLICKEDOFFERORDERLIST_INIT");
  relaunch("login", session === "offline" ? { isOffline: "1" } : undefined);
}

function keepOptions(options: Query) {
  const { token, appRedirectUrl, inviteRegisterAppointee, appRedirectObj, drawInviteCode } = options;
  // Only the mini program and web pages are opened with a session; in the app any link could bring a stranger's.
  if (token && $store.state.platformType !== "app") $store.commit("SET_TOKEN", token);
  if (appRedirectUrl) {
    if (inviteRegisterAppointee !== undefined) {
      storage.set(INVITATION_KEY, inviteRegisterAppointee);
    }
    $store.commit("SET_REDIRECTURL", appRedirectUrl);
  }
  if (appRedirectObj) $store.commit("SET_REDIRECTOBJ", parseTarget(appRedirectObj));
  if (drawInviteCode !== undefined) {
    $store.commit("SET_URLINITQUERY", `/pages/index/index?drawInviteCode=${drawInviteCode}`);
  }
}

function parseTarget(text: string): RedirectTarget | null {
  try {
    return JSON.parse(decodedOnce(text));
  } catch {
    return null;
  }
}

const isDevelopmentHost = () => developmentHosts.some((marker) => $store.state.urlPath.includes(marker));

/** Settles when the engineer may go on. */
async function checkVersion(
  page: LaunchPage,
  inTime: (answer: Promise<boolean>, otherwise: boolean) => Promise<boolean>,
) {
  if (isDevelopmentHost()) return;
  const answer = $AppEntryController.updateApp().then(
    () => true,
    () => false,
  );
  const isOffered = await inTime(answer, false);
  if (isOffered && !page.isClosed()) await page.offerUpdate();
}

/** Only two error codes end a session; a broken or busy server says nothing about it. */
async function checkSession(): Promise<"valid" | "none" | "unknown" | "offline"> {
  try {
    await $apis.validateToken({});
  } catch (failure) {
    if ((failure as Partial<RequestFailure> | undefined)?.isNetworkFailure) return "offline";
    const errorCode = (failure as Partial<ApiResponse> | undefined)?.errorCode;
    return errorCode === LOGIN_EXPIRED || errorCode === NOT_REGISTERED ? "none" : "unknown";
  }
  $store.commit("SET_ISTOURIST", false);
  void idle().then(frontendSetUserClientInfo);
  return "valid";
}

/**
 * Every page needs the common configuration. If it can't be loaded, the one stored on the phone will do; without any, the
 * engineer can try again or sign in.
 */
async function loadCommonConfig(
  page: LaunchPage,
  loading = $store.dispatch("getAppCommonConfig"),
): Promise<boolean> {
  try {
    await loading;
    $store.dispatch("getOrderConfig").catch(() => {});
    return true;
  } catch (failure) {
    reportProgramError(failure);
    if (page.isClosed()) return false;
    if ($store.state.appCommonConfig.userInfo) return true;
    const { confirm } = await showModal({
      title: "暂时无法进入",
      content: failureText(failure),
      confirmText: "重试",
      cancelText: "重新登录",
    });
    return confirm && !page.isClosed() ? loadCommonConfig(page) : false;
  }
}

/** A target of the new kind is left to the home tab. */
async function openTarget(appRedirectUrl?: string) {
  if (!appRedirectUrl) return relaunch("home");
  $store.commit("SET_REDIRECTOBJ", null);
  const address = decodedOnce(appRedirectUrl);
  if (address.includes("/home/home")) return relaunch("home");
  const { isTabBar, tabBarUrl = "" } = getRequestParameters(address);
  const isOpen = isTabBar ? await open("reLaunch", tabBarUrl) : await open("redirectTo", address);
  if (!isOpen) relaunch("home");
}

/** False when there is no such page. */
function open(operation: "reLaunch" | "redirectTo", url: string): Promise<boolean> {
  return new Promise((resolve) => {
    navigation[operation]({
      url,
      success: () => resolve(true),
      fail: ({ errMsg }) => {
        console.warn("launch target:", errMsg);
        resolve(false);
      },
    });
  });
}
