import { defineComponent, watch } from "vue";
import { $apis } from "@/apis";
import { listOf } from "@/apis/serverList";
import { onShow, reportProgramError, useDialogs, usePage } from "@/kit";
import { findRunningExam } from "@/pages/school/examRunning";
import { $store } from "@/store";
import { engineerLimitedInfo } from "@/utils/engineerLimitedInfo";
import { queueEntry as entry, useDialogQueue, type LineEntry } from "../dialogQueue";
import { findAbnormalOrder } from "./components/dialogs/abnormalOrder";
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
import { findNotificationHint, findSubscribeHint, noteAsked } from "./components/dialogs/reminders";
import { findServiceClass, needsBaseExam } from "./components/dialogs/serviceClass";
import { findServiceWeekData } from "./components/dialogs/serviceWeekData";
import { findWarningHint } from "./components/dialogs/warningHint";

const user = () => $store.state.appCommonConfig.userInfo;
const hasPassedExam = () => Boolean(user()) && !needsBaseExam();

/** Until his record says otherwise, a dialog stands before all else: he may have done just now what it asks. */
const isBarred = () => Boolean(findRegGuide() ?? findTmallRuleTestHint() ?? findServiceClass());

async function findConfirmations() {
  const { data } = await $apis.queryFrontConfigMaskApi({ type: "home", orderNo: "" });
  const items = listOf(data);
  return items.length ? { items } : undefined;
}

async function findOrderLimits() {
  await engineerLimitedInfo.requestQueryEngineerLimitedInfo();
  const isUnread = user()?.showEngineerLimitedInfoFlag;
  return isUnread && engineerLimitedInfo.hasAccountOrderLimited() ? {} : undefined;
}

const atOnce = () => 0;
/** Read, it leaves him in peace for a while; then the servers decide again. */
const later = () => 15 * 60 * 1000;

type Ask = ReturnType<typeof useDialogs>["ask"];

/** All that a day may bring, the most pressing first. */
const forEngineers = (ask: Ask, campaigns: Promise<unknown>, countShows: () => number): LineEntry[] => [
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
    // Put off, it waits for him to come back to this tab.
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
    // A suspension begins and ends while the app is open.
    when: "show",
    find: findOrderLimits,
    idOf: () => engineerLimitedInfo.getLimitedDescWhenHomePage().desc,
    show: () => ask(import("./components/dialogs/OrderLimitsDialog.vue")),
  }),
  entry({
    name: "warning",
    when: "show",
    returnsAfter: later,
    find: findWarningHint,
    show: (warning) => ask(import("./components/dialogs/WarningHintDialog.vue"), warning),
  }),
  entry({
    name: "order exception",
    when: "show",
    find: findAbnormalOrder,
    show: (exception) => ask(import("./components/dialogs/AbnormalOrderDialog.vue"), exception),
    idOf: ({ exception }) => exception.id ?? exception.order_no,
    // The step that he went to take may still be due.
    returnsAfter: (answer) => (answer === "step" ? atOnce() : later()),
  }),
  entry({
    name: "credit score",
    when: "show",
    returnsAfter: later,
    find: findCreditScoreHint,
    show: (hint) => ask(import("./components/dialogs/CreditScoreHintDialog.vue"), hint),
  }),
  entry({
    name: "agreement",
    when: "start",
    isTime: hasPassedExam,
    find: findUserProtocolHint,
    show: () => ask(import("./components/dialogs/UserProtocolHintDialog.vue")),
  }),
  entry({
    name: "category",
    when: "start",
    isTime: hasPassedExam,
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
    isTime: () => Boolean(user()?.hasAllRequiredInfo),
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
    // Its page may ask for it as often as he taps there.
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
      noteAsked("checkNotificationRightDate");
      return ask(import("./components/dialogs/NotificationHintDialog.vue"));
    },
  }),
  entry({
    name: "official account",
    when: "start",
    find: findSubscribeHint,
    show: () => {
      noteAsked("checkSubscribeDate");
      return ask(import("@/pages/common/dialogs/SubscribeTvd.vue"));
    },
  }),
];

const forGuests = (ask: Ask): LineEntry[] => [
  entry({
    name: "privacy",
    when: "start",
    find: findWxPrivacyCheck,
    show: () => ask(import("./components/dialogs/WxPrivacyCheckDialog.vue")),
  }),
];

async function loadCampaigns() {
  const { data } = await $apis.getActivityValidApi();
  $store.commit("SET_ACTIVITYVALIDOBJ", data);
}

/**
 * Puts what is due before the engineer, one dialog after the other; none while another page is about to open. It draws
 * nothing itself, so that its code can come after the page.
 */
export default defineComponent(
  (props: { isBusy: boolean }) => {
    const { ask } = useDialogs();
    const page = usePage();
    let shows = 0;
    const entries = $store.state.istourist
      ? forGuests(ask)
      : forEngineers(ask, loadCampaigns().catch(reportProgramError), () => shows);
    const line = useDialogQueue(entries, () => props.isBusy);

    function lookAround() {
      shows += 1;
      void line.look("show");
      if (isBarred()) $store.dispatch("getAppCommonConfig").catch(reportProgramError);
    }
    onShow(lookAround);
    if (page.mounted) lookAround();
    watch(user, () => line.look("record"));
    return () => null;
  },
  { props: ["isBusy"] },
);
