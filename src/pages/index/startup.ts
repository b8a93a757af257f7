import { $apis } from "@/apis";
import { LOGIN_EXPIRED, NOT_REGISTERED } from "@/apis/errorCodes";
import { failureText } from "@/apis/failureText";
import type { RedirectTarget } from "@/apis/records/common";
import type { ApiResponse, RequestFailure } from "@/apis/types";
import { $AppEntryController } from "@/common/appEntryController";
import { getRequestParameters, handleOtherPage } from "@/common/utils";
import { developmentHosts } from "@/config/index.config";
import {
  fetchAhead,
  idle,
  navigation,
  pause,
  reportProgramError,
  showModal,
  storage,
  type Query,
} from "@/kit";
import { INVITATION_KEY } from "@/pages/login/inviteCode";
import { preloadOrderCounts } from "@/pages/tabBar/home/preload";
import { $store } from "@/store";
import { decodedOnce } from "@/utils/addressParts";
import { frontendSetUserClientInfo } from "@/utils/frontendSetPoint";
import { holdForVersionCheck } from "@/utils/versionCheck";
import { waitNetworkReady } from "./waitNetworkReady";

interface LaunchPage {
  /** Whether another page has been opened meanwhile. The start then stops. */
  isClosed(): boolean;
  /** Shows the update. Resolves only if the new version can't be installed here, or when the page closes. */
  offerUpdate(): Promise<void>;
  /** Keeps the start picture on the screen until this time (`performance.now()`), also above the next page. */
  stayUntil(time: number): void;
}

/** Longest wait for a slow service, if the phone has stored what the pages need. */
const LONGEST_WAIT_MS = 4000;
/** How long the start picture is shown at least. The next page opens below it as soon as it can. */
const SHORTEST_START_MS = 500;
/** When the start began. The first one began with the tap on the app's icon (0), later ones begin with this page. */
let startedAt: number | undefined = 0;

/** Opens home or the sign-in page. `goOtherPage` would drop the call within half a second of the last one. */
const relaunch = (path: "home" | "login", query?: Query) =>
  handleOtherPage({ path, query, jumpMethod: "reLaunch" });

/** Runs the start, from the launch options to the first page that the engineer works with. */
export async function runStartup(options: Query, page: LaunchPage): Promise<void> {
  const began = startedAt ?? performance.now();
  startedAt = undefined;
  storeOptions(options);
  if (options.ignoreToken) {
    $store.commit("SET_REDIRECTURL", null);
    if (await open("reLaunch", decodedOnce(options.appRedirectUrl ?? ""))) return;
  }
  page.stayUntil(began + SHORTEST_START_MS);
  $store.commit("SET_SYSTEMINFO");
  $store.commit("SET_ACTIVITYVALIDOBJ", {});

  await waitNetworkReady();
  if (page.isClosed()) return;
  const timeout = pause(LONGEST_WAIT_MS);
  /** Continues with `otherwise` if a service is slow and the engineer's data is stored on the phone. */
  const withTimeout = <Answer>(answer: Promise<Answer>, otherwise: Answer) =>
    $store.state.token && $store.state.appCommonConfig.userInfo
      ? Promise.race([answer, timeout.then(() => otherwise)])
      : answer;
  const versionCheck = checkVersion(page, withTimeout);
  // Only with a session: without one the servers return a guest's configuration, which must not be stored.
  const config = $store.state.token ? $store.dispatch("getAppCommonConfig") : undefined;
  config?.catch(() => {});
  if (config && !options.appRedirectUrl) preloadOrderCounts();
  // Load the sign-in page during the checks. The start picture stays until then, because a white screen would follow it.
  const signInPage = config ? undefined : Promise.race([fetchAhead(["pages/login/login"]), timeout]);
  holdForVersionCheck(Promise.all([versionCheck, signInPage]));
  const sessionCheck = checkSession();
  await versionCheck;
  const session = await withTimeout(sessionCheck, "unknown");
  if (page.isClosed()) return;
  const mayBeSignedIn = session === "valid" || (session !== "none" && Boolean($store.state.token));
  const isSignedIn = mayBeSignedIn && (await withTimeout(loadCommonConfig(page, config), true));
  if (page.isClosed()) return;
  if (isSignedIn) return openTarget(options.appRedirectUrl);
  await signInPage;
  if (page.isClosed()) return;
  $store.commit("SET_CLICKEDOFFERORDERLIST_INIT");
  relaunch("login", session === "offline" ? { isOffline: "1" } : undefined);
}

function storeOptions(options: Query) {
  const { token, appRedirectUrl, inviteRegisterAppointee, appRedirectObj, drawInviteCode } = options;
  // The app ignores tokens in links: any link could sign the engineer in to somebody else's account.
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
    const target: RedirectTarget | null = JSON.parse(decodedOnce(text));
    // The page for the review of a fee would show these texts as the platform's own, but a link can contain any.
    if (target?.query) delete target.query.track;
    return target;
  } catch {
    return null;
  }
}

const isDevelopmentHost = () => developmentHosts.some((marker) => $store.state.urlPath.includes(marker));

/** Checks for a new version and resolves when the start may continue. */
async function checkVersion(
  page: LaunchPage,
  withTimeout: (answer: Promise<boolean>, otherwise: boolean) => Promise<boolean>,
) {
  if (isDevelopmentHost()) return;
  const answer = $AppEntryController.updateApp().then(
    () => true,
    () => false,
  );
  const isOffered = await withTimeout(answer, false);
  if (isOffered && !page.isClosed()) await page.offerUpdate();
}

/** Asks the servers whether the session is valid. Only two error codes end it; other failures say nothing about it. */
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
 * Loads the common configuration, which every page needs. If that fails, the one stored on the phone is used; without
 * any, the engineer can try again or sign in. Resolves with false if they choose to sign in, or if the page has closed.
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

/** Opens the page in `appRedirectUrl`, or home. A target in the store's `redirectObj` is opened by the home tab. */
async function openTarget(appRedirectUrl?: string) {
  if (!appRedirectUrl) return relaunch("home");
  $store.commit("SET_REDIRECTOBJ", null);
  const address = decodedOnce(appRedirectUrl);
  if (address.includes("/home/home")) return relaunch("home");
  const { isTabBar, tabBarUrl = "" } = getRequestParameters(address);
  const isOpen = isTabBar ? await open("reLaunch", tabBarUrl) : await open("redirectTo", address);
  if (!isOpen) relaunch("home");
}

/** Opens a page. Resolves with false if it does not exist. */
function open(operation: "reLaunch" | "redirectTo", url: string): Promise<boolean> {
  return new Promise((resolve) => {
    navigation[operation]({
      url,
      success: () => resolve(true),
      fail: ({ errMsg }) => {
        console.warn("Could not open the page that the start link names:", errMsg);
        resolve(false);
      },
    });
  });
}
