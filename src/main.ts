import "./kit/olderWebViews";
import { createApp } from "vue";
import { $AppEntryController } from "@/common/appEntryController";
import { applySomeControlConfig } from "@/common/controlConfig";
import { errorHandler, logProgramErrors } from "@/common/errorHandler";
import { followLaunchLink, reopenPage } from "@/common/launchLink";
import { performNavigation } from "@/common/performNavigation";
import { $mRouter } from "@/common/router";
import { $mRoutesConfig } from "@/config/routes.config";
import {
  addPageHooks,
  events,
  getCurrentPages,
  isFramedByOthers,
  launchApp,
  onAppHide,
  onAppLaunch,
  onAppShow,
  onAppUnload,
  onChangedByOtherTab,
  phone,
  phoneIsWhole,
  reportProgramError,
  startPages,
  setAppVisible,
  storage,
  webViewHost,
} from "@/kit";
import { $store } from "@/store";
import {
  flushPageAnalytics,
  onAppHideForAnalytics,
  onAppShowForAnalytics,
  onPageHideForAnalytics,
  onPageLoadForAnalytics,
  onPageShowForAnalytics,
  onPageUnloadForAnalytics,
} from "@/utils/pageAnalytics";
import { resumePageRequestAnalytics } from "@/utils/pageRequestAnalytics";
import App from "./App.vue";
import { pageSetup } from "./pageSetup";
import { openAskedDialogs } from "./pages/askedDialogs";
import { forgetFormsOfOthers } from "./pages/common/forms/forgetFormsOfOthers";
import { installServices } from "./services";

if (isFramedByOthers()) {
  document.body.textContent = "为了账号安全，Qelvano不能在其他网站中使用，请直接打开";
  throw new Error("The app doesn't start in a frame of another website.");
}

const app = createApp(App);
installServices(app);
app.config.errorHandler = errorHandler;
logProgramErrors();

addPageHooks({
  load: () => onPageLoadForAnalytics(),
  show: () => onPageShowForAnalytics(),
  hide: () => onPageHideForAnalytics("page_hide"),
  unload: () => onPageUnloadForAnalytics(),
});

$store
  .dispatch("getAppnewSomeControlConfig")
  .then((answer) => applySomeControlConfig(answer?.data))
  .catch(() => applySomeControlConfig());
events.on("appnewSomeControlConfigUpdated", applySomeControlConfig);

$mRouter.beforeEach(performNavigation);
openAskedDialogs();
forgetFormsOfOthers();

onAppLaunch($AppEntryController.getSystemInfo);
// Until the plug-ins are loaded, the app only knows what the web view reports about the phone.
void phoneIsWhole.then(() => $store.commit("SET_SYSTEMINFO"));
onAppShow(onAppShowForAnalytics);
onAppShow(resumePageRequestAnalytics);
onAppShow(followLaunchLink);
onAppShow(() => void $store.dispatch("refreshAppCommonConfig").catch(reportProgramError));
phone.runtime.onLaunchLink(followLaunchLink);
events.on("closedByCamera", reopenPage);
onAppHide(onAppHideForAnalytics);
onAppUnload(() => flushPageAnalytics("app_unload"));

// The phone app passes its session to the pages of this web build that it shows, because they share no storage.
// Remove it from the address: other pages could read it there, and it would stay in the history. An empty one ends the
// session that an earlier page has stored: the engineer has signed out since.
const address = new URL(location.href);
const sessionToken = address.searchParams.get("token");
if (sessionToken !== null && webViewHost.hasOpenedThisPage()) {
  address.searchParams.delete("token");
  history.replaceState(history.state, "", address);
  $store.commit("SET_TOKEN", sessionToken);
  $store.commit("SET_LOGIN", Boolean(sessionToken));
  if (sessionToken) $store.dispatch("getAppCommonConfig").catch(reportProgramError);
}

// In another app's web view the browser does not report when the page is covered, so that app calls these functions.
webViewHost.offer({
  onParentAppShowForAnalytics: () => setAppVisible(true),
  onParentAppHideForAnalytics: () => setAppVisible(false),
});

// Another tab has signed in or out. Reload, because requests with the old session would end the new one. If this tab shows
// the sign-in page and the other one has signed in, open the first page.
onChangedByOtherTab("token", () => {
  const isSignInPage = `/${getCurrentPages().at(-1)?.route}` === $mRoutesConfig.login.path;
  if (isSignInPage && storage.get("token")) location.replace(import.meta.env.BASE_URL);
  else location.reload();
});

startPages(pageSetup, import.meta.env.BASE_URL);
launchApp();
app.mount("#app");
