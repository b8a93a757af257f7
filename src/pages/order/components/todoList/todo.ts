import { computed, onScopeDispose, reactive, ref, watch } from "vue";
import { $apis } from "@/apis";
import type { TaskDay, TaskStep, VisitPeriod } from "@/apis/catalogue/ownOrders";
import { failureText, wasRefused } from "@/apis/failureText";
import type { Order } from "@/apis/records/order";
import { listOf } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import { useRecord, type PagingStatus } from "@/common/loading";
import { onRoleChange } from "@/common/pageRole";
import { formateDate } from "@/common/utils";
import { serverNow } from "@/common/utils/clock";
import { events, onHide, onShow, pageScrollTo, pause, reportProgramError, throttle } from "@/kit";
import { cacheOrders, knownOrder, orderAfter } from "../../orderCache";
import { fetchAndCache, cachedList } from "../../orderListCache";

const TABS: { key: TaskStep; name: string }[] = [
  { key: "toAppoint", name: "待预约" },
  { key: "toSignIn", name: "待上门" },
  { key: "toWriteOff", name: "待核销" },
];

type Counts = Partial<Record<TaskStep, NumberLike>>;

/**
 * Returns the first tab with orders, or the present one if none has any. `stays` keeps the present tab as long as it
 * has any.
 */
export function tabToOpen(counts: Counts, present: TaskStep, stays = false): TaskStep {
  const hasOrders = (tab: TaskStep) => Number(counts[tab]) > 0;
  if (stays && hasOrders(present)) return present;
  return TABS.find(({ key }) => hasOrders(key))?.key ?? present;
}

interface Question {
  day: string;
  taskType: TaskStep;
  /** Key of a visit period; empty for all. */
  appointTime: string;
}

interface TaskList {
  orders: Order[];
  periods: VisitPeriod[];
}

/** Returns whether the order's own page has shown another status than this list. */
const hasMovedOn = ({ orderNo, status }: Order) =>
  Number(knownOrder(orderNo)?.answer.orderDetail.status) !== Number(status);

const DAYS = "todo days";
const nameOf = ({ day, taskType, appointTime }: Question) => `todo ${day} ${taskType} ${appointTime}`;

/** A list that is older than this is loaded again when the page is shown. */
const OLD_MS = 60_000;

/** How often the time left is calculated again. */
const CLOCK_MS = 20_000;

/** The longest time that the orders wait for the day's counts, which only choose the tab. */
const LONGEST_WAIT = 1500;

/**
 * Loads the engineer's tasks by day and tab. Each answer is stored for the list that was requested, so a late one never
 * appears in another list, and a list that is opened again is shown at once.
 */
export function useTodo() {
  const question = reactive<Question>({ day: "", taskType: "toAppoint", appointTime: "" });

  const days = computed(() => cachedList<TaskDay[]>(DAYS)?.answer ?? []);
  const counts = computed(() => days.value.find(({ day }) => day === question.day));
  const dayLoading = useRecord(async () => {
    await fetchAndCache(DAYS, async () => {
      const { data } = await $apis.orderTaskScheduleApi({ timeRange: "scrollMonth", month: "" });
      return listOf(data);
    });
  });

  const list = computed(() => cachedList<TaskList>(nameOf(question)));
  const ask = (asked: Question) =>
    fetchAndCache(nameOf(asked), async (): Promise<TaskList> => {
      const { data } = await $apis.orderTaskListApi(asked);
      return { orders: listOf(data.tasks), periods: listOf(data.appointTimeList) };
    });
  const listLoading = useRecord(async () => void (await ask({ ...question })));
  watch(list, (stored) => stored && cacheOrders(stored.answer.orders, stored));

  /** Loads the counts and the list again. `stays`: the engineer is working on this tab, so keep it. */
  async function refresh(stays = false) {
    const { taskType } = question;
    let isLate = false;

    async function followCounts() {
      const isAnswered = await dayLoading.reload();
      // If the phone's clock has been changed, only the servers' answer shows which day it is.
      if (question.day === openedOn && openedOn !== formateDate()) return openToday();
      // Keep a tab that the engineer has chosen meanwhile.
      if (!isAnswered || !counts.value || question.taskType !== taskType) return;
      const keepsTab = stays || isLate;
      const tab = tabToOpen(counts.value, taskType, keepsTab);
      if (keepsTab && tab === taskType) return;
      // The list of the present tab is already loading if the counts are late, so load that of the new one.
      if (isLate) show({ taskType: tab });
      else Object.assign(question, { taskType: tab, appointTime: "" });
    }
    await Promise.race([followCounts(), pause(LONGEST_WAIT)]);
    isLate = true;
    if (!(await listLoading.reload())) return;
    // Show all periods when the last order of the chosen one is gone.
    if (question.appointTime && !list.value?.answer.orders.length) show({});
    preloadLists();
  }

  /** Loads the complete lists of all tabs, because the engineer may soon be without a connection. */
  function preloadLists() {
    for (const { key } of TABS) {
      const whole = { day: question.day, taskType: key, appointTime: "" };
      if (nameOf(whole) !== nameOf(question)) ask(whole).catch(reportProgramError);
    }
  }

  function show(change: Partial<Question>) {
    Object.assign(question, { appointTime: "" }, change);
    pageScrollTo({ top: 0 });
    void listLoading.reload();
  }

  let openedOn = "";
  function openToday() {
    openedOn = question.day = formateDate();
    question.taskType = tabToOpen(counts.value ?? {}, question.taskType);
    void refresh();
  }

  let isInSight = false;
  let isOutdated = false;
  onHide(() => (isInSight = false));
  onShow(() => {
    // On a visible page, `onShow` runs after a refused action, which means that somebody else has changed the order.
    const isRefusal = isInSight;
    isInSight = true;
    const wasOutdated = isOutdated;
    isOutdated = false;
    if (openedOn === formateDate()) {
      const { answer, at = 0 } = list.value ?? {};
      // `Math.abs`, because `at` is in the future if the phone's clock has been set back since.
      const isOld = Math.abs(serverNow().getTime() - at) > OLD_MS;
      if (wasOutdated || isRefusal || isOld || answer?.orders.some(hasMovedOn)) void refresh(true);
      return;
    }
    // A new day has begun, so show its orders.
    openToday();
  });

  // Most changes are made on an order's own page above this one, so wait until this page is shown again.
  events.on("updateOrderInfo", () => {
    if (isInSight) void refresh(true);
    else isOutdated = true;
  });
  onRoleChange(() => refresh());

  const now = ref(serverNow().getTime());
  const clock = setInterval(() => (now.value = serverNow().getTime()), CLOCK_MS);
  onScopeDispose(() => clearInterval(clock));

  const isLoading = computed(() => dayLoading.isLoading.value || listLoading.isLoading.value);
  const { failure } = listLoading;
  const lacksDays = computed(() => Boolean(dayLoading.failure.value) && !counts.value && !failure.value);
  const status = computed((): PagingStatus => {
    if (list.value) return "end";
    if (isLoading.value) return "loading";
    return failure.value ? "failed" : "end";
  });

  return reactive({
    question,
    days,
    tabs: computed(() => TABS.map((tab) => ({ ...tab, count: counts.value?.[tab.key] }))),
    /** The visit periods of the whole tab, even if one of them is chosen. */
    periods: computed(() => {
      if (question.taskType !== "toSignIn") return [];
      const whole = cachedList<TaskList>(nameOf({ ...question, appointTime: "" }));
      return (whole?.answer.periods ?? []).map(({ name, value }) => ({ key: String(value), name }));
    }),
    list: {
      rows: computed(() => {
        const { answer, at = 0 } = list.value ?? {};
        const seconds = Math.round((now.value - at) / 1000);
        return answer?.orders.map((order) => orderAfter(seconds, order)) ?? [];
      }),
      status,
      failure,
      more: () => {},
      reload: () => refresh(true),
    },
    at: computed(() => list.value?.at),
    isOld: computed(() => Boolean(failure.value)),
    refusal: computed(() => (wasRefused(failure.value) ? failureText(failure.value) : undefined)),
    /** Whether the calendar with its counts could not be loaded, although the orders could. */
    lacksDays,
    isLoading,
    refresh,
    chooseDay(day: string) {
      if (day === question.day) return;
      throttle(() => {
        question.day = day;
        show({ taskType: tabToOpen(counts.value ?? {}, question.taskType) });
      });
    },
    chooseTab: (taskType: TaskStep) => taskType !== question.taskType && show({ taskType }),
    /** Shows one visit period. A second tap shows all of them again. */
    choosePeriod: (period: string) => show({ appointTime: period === question.appointTime ? "" : period }),
  });
}
