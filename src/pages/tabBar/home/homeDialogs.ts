import { defineComponent, watch } from "vue";
import { onShow, reportProgramError, useDialogs, usePage } from "@/kit";
import { loadConfirmations } from "@/pages/common/dialogs/confirmations";
import { findRunningExam } from "@/pages/school/examRunning";
import { $store } from "@/store";
import { engineerLimitedInfo } from "@/utils/engineerLimitedInfo";
import { queueEntry as entry, useDialogQueue, type DialogEntry } from "../dialogQueue";
import { findAbnormalOrder, urgentTaskOf } from "./components/dialogs/abnormalOrder";
import {
  findNewServiceArea,
  findRegGuide,
  findTmallRuleTestHint,
  findWxPrivacyCheck,
} from "./components/dialogs/accountState";
import {
  findActivityNewPeople,
  findGoodEvalHint,
  findIndexMask,
  findMiniProgramPic,
  findNewCategory,
  findUserProtocolHint,
} from "./components/dialogs/announcements";
import { findCreditScoreHint } from "./components/dialogs/creditScoreHint";
import { findNotificationHint, findSubscribeHint, storeReminderTime } from "./components/dialogs/reminders";
import { findServiceClass, needsBaseExam } from "./components/dialogs/serviceClass";
import { findServiceWeekData } from "./components/dialogs/serviceWeekData";
import { findWarningHint } from "./components/dialogs/warningHint";

const user = () => $store.state.appCommonConfig.userInfo;
const hasPassedExam = () => Boolean(user()) && !needsBaseExam();

/**
 * Whether a dialog keeps the engineer from working. If so, each show of the tab reloads the user record: the engineer
 * may have done what the dialog asks for.
 */
const isBlocked = () => Boolean(findRegGuide() ?? findTmallRuleTestHint() ?? findServiceClass());

async function findConfirmations() {
  const items = await loadConfirmations("home");
  return items.length ? { items } : undefined;
}

async function findOrderLimits() {
  await engineerLimitedInfo.requestQueryEngineerLimitedInfo();
  const isUnread = user()?.showEngineerLimitedInfoFlag;
  return isUnread && engineerLimitedInfo.hasAccountOrderLimited() ? {} : undefined;
}

const atOnce = () => 0;
/** Pause in ms before an answered dialog may be shown again, if the servers still want it. */
const later = () => 15 * 60 * 1000;

type Ask = ReturnType<typeof useDialogs>["ask"];

/** All dialogs for signed-in engineers, the most urgent first. */
const forEngineers = (ask: Ask, campaigns: Promise<unknown>, countShows: () => number): DialogEntry[] => [
  entry({
    name: "running exam",
    when: "start",
    find: findRunningExam,
    show: (exam) => ask(import("./components/dialogs/RunningExamDialog.vue"), exam),
  }),
  entry({
    name: "registration",
    when: "record",
    returnsAfter: atOnce,
    find: findRegGuide,
    show: () => ask(import("./components/dialogs/RegGuidePopup.vue")),
  }),
  entry({
    name: "brand exam",
    when: "record",
    returnsAfter: atOnce,
    find: findTmallRuleTestHint,
    show: (exam) => ask(import("./components/dialogs/TmallRuleTestHintDialog.vue"), exam),
  }),
  entry({
    name: "order-taking exam",
    when: "record",
    find: findServiceClass,
    // Each show of the tab counts as a new reason, so that a postponed exam is offered again.
    idOf: countShows,
    show: (engineer) => ask(import("./components/dialogs/ServiceClassDialog.vue"), engineer),
  }),
  entry({
    name: "confirmations",
    when: "start",
    find: findConfirmations,
    show: (confirmations) => ask(import("./components/dialogs/HomeConfirmations.vue"), confirmations),
  }),
  entry({
    name: "limits",
    // Check at each show of the tab, because a limit can begin or end while the app is open.
    when: "show",
    find: findOrderLimits,
    idOf: () => engineerLimitedInfo.getLimitedDescWhenHomePage().desc,
    outdated: "接单限制已更新",
    show: () => ask(import("./components/dialogs/OrderLimitsDialog.vue")),
  }),
  entry({
    name: "warning",
    when: "show",
    returnsAfter: later,
    find: findWarningHint,
    outdated: "服务预警已更新",
    show: (warning) => ask(import("./components/dialogs/WarningHintDialog.vue"), warning),
  }),
  entry({
    name: "order exception",
    when: "show",
    find: findAbnormalOrder,
    show: (exception) => ask(import("./components/dialogs/AbnormalOrderDialog.vue"), exception),
    idOf: urgentTaskOf,
    outdated: "紧急订单的状态已更新",
    // If the dialog has opened a step, show it again at once: the engineer may not have finished that step.
    returnsAfter: (answer) => (answer === "step" ? atOnce() : later()),
  }),
  entry({
    name: "credit score",
    when: "show",
    returnsAfter: later,
    find: findCreditScoreHint,
    outdated: "服务信用分已更新",
    show: (hint) => ask(import("./components/dialogs/CreditScoreHintDialog.vue"), hint),
  }),
  entry({
    name: "agreement",
    when: "start",
    isRelevant: hasPassedExam,
    find: findUserProtocolHint,
    show: () => ask(import("./components/dialogs/UserProtocolHintDialog.vue")),
  }),
  entry({
    name: "category",
    when: "start",
    isRelevant: hasPassedExam,
    find: findNewCategory,
    show: (category) => ask(import("./components/dialogs/NewCategoryDialog.vue"), category),
  }),
  entry({
    name: "service area",
    when: "start",
    find: findNewServiceArea,
    show: () => ask(import("./components/dialogs/NewServiceAreaDialog.vue")),
  }),
  entry({
    name: "campaigns",
    when: "start",
    isRelevant: () => Boolean(user()?.hasAllRequiredInfo),
    find: findIndexMask,
    show: (popups) => ask(import("./components/dialogs/IndexMaskDialog.vue"), popups),
  }),
  entry({
    name: "newcomer campaign",
    when: "start",
    find: () => campaigns.then(findActivityNewPeople),
    show: () => ask(import("./components/dialogs/ActivityNewPeopleDialog.vue")),
  }),
  entry({
    name: "five stars",
    when: "start",
    find: () => campaigns.then(findGoodEvalHint),
    show: () => ask(import("./components/dialogs/GoodEvalHintDialog.vue")),
  }),
  entry({
    name: "mini program",
    when: "show",
    // No pause, because the web page can ask for this dialog several times.
    returnsAfter: atOnce,
    find: findMiniProgramPic,
    show: (picture) => ask(import("./components/dialogs/MiniProgramPicDialog.vue"), picture),
  }),
  entry({
    name: "last week",
    when: "start",
    find: findServiceWeekData,
    show: (week) => ask(import("./components/dialogs/ServiceWeekDataDialog.vue"), week),
  }),
  entry({
    name: "notifications",
    when: "start",
    find: findNotificationHint,
    show: () => {
      storeReminderTime("checkNotificationRightDate");
      return ask(import("./components/dialogs/NotificationHintDialog.vue"));
    },
  }),
  entry({
    name: "official account",
    when: "start",
    find: findSubscribeHint,
    show: () => {
      storeReminderTime("checkSubscribeDate");
      return ask(import("@/pages/common/dialogs/SubscribeTvd.vue"));
    },
  }),
];

const forGuests = (ask: Ask): DialogEntry[] => [
  entry({
    name: "privacy",
    when: "start",
    find: findWxPrivacyCheck,
    show: () => ask(import("./components/dialogs/WxPrivacyCheckDialog.vue")),
  }),
];

/**
 * Shows the dialogs that are due, one after the other, but none while another page is about to open. The component has
 * no content of its own, so its code can load after the page.
 */
export default defineComponent(
  (props: { isBusy: boolean }) => {
    const { ask } = useDialogs();
    const page = usePage();
    let shows = 0;
    const entries = $store.state.istourist
      ? forGuests(ask)
      : forEngineers(ask, $store.dispatch("getActivityValid").catch(reportProgramError), () => shows);
    const queue = useDialogQueue(entries, () => props.isBusy);

    function checkDialogs() {
      shows += 1;
      void queue.check("show");
      if (isBlocked()) $store.dispatch("getAppCommonConfig").catch(reportProgramError);
    }
    onShow(checkDialogs);
    if (page.mounted) checkDialogs();
    watch(user, () => queue.check("record"));
    return () => null;
  },
  { props: ["isBusy"] },
);
