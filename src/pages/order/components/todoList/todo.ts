import { computed, onScopeDispose, reactive, ref, watch } from "vue";
import { $apis } from "@/apis";
import type { TaskDay, TaskStep, VisitPeriod } from "@/apis/catalogue/ownOrders";
import { wasRefused } from "@/apis/failureText";
import type { Order } from "@/apis/records/order";
import { listOf } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import { useRecord, type PagingStatus } from "@/common/loading";
import { formateDate } from "@/common/utils";
import { events, onHide, onShow, pageScrollTo, pause, reportProgramError, throttle } from "@/kit";
import { $store } from "@/store";
import { cacheOrders, knownOrder, orderAfter } from "../../orderCache";
import { fetchAndCache, cachedList } from "../../orderListCache";

const TABS: { key: TaskStep; name: string }[] = [
  { key: "toAppoint", name: "待预约" },
  { key: "toSignIn", name: "待上门" },
  { key: "toWriteOff", name: "待核销" },
];

type Counts = Partial<Record<TaskStep, NumberLike>>;

/** The first tab with orders; `stays`: the present one, for as long as it has any. */
export function tabToOpen(counts: Counts, present: TaskStep, stays = false): TaskStep {
  const hasOrders = (tab: TaskStep) => Number(counts[tab]) > 0;
  if (stays && hasOrders(present)) return present;
  return TABS.find(({ key }) => hasOrders(key))?.key ?? present;
}

interface Question {
  day: string;
  taskType: TaskStep;
  /** A visit period, or empty. */
  appointTime: string;
}

interface TaskList {
  orders: Order[];
  periods: VisitPeriod[];
}

/** Whether the order's own page has shown another status than the list. */
const hasMovedOn = ({ orderNo, status }: Order) =>
  Number(knownOrder(orderNo)?.answer.orderDetail.status) !== Number(status);

const DAYS = "todo days";
const nameOf = ({ day, taskType, appointTime }: Question) => `todo ${day} ${taskType} ${appointTime}`;

/** After this time the list is loaded again when the page is shown. */
const OLD_MS = 60_000;

/** How often the time left is worked out anew. */
const CLOCK_MS = 20_000;

/** The orders don't wait longer than this for the day's counts, which only choose the tab. */
const LONGEST_WAIT = 1500;

/**
 * The engineer's tasks by day and tab. Each answer goes to the list that was asked for, so a late one never fills
 * another, and a list that is opened again stands there at once.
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
  watch(list, (heard) => heard && cacheOrders(heard.answer.orders, heard.at));

  /** `stays`: the engineer is at work on this tab. */
  async function refresh(stays = false) {
    const { taskType } = question;
    const isAnswered = await Promise.race([dayLoading.reload(), pause(LONGEST_WAIT)]);
    if (isAnswered && counts.value) {
      const hasChosen = question.taskType !== taskType;
      const tab = tabToOpen(counts.value, question.taskType, stays || hasChosen);
      if (!stays || tab !== question.taskType) question.appointTime = "";
      question.taskType = tab;
    }
    if (!(await listLoading.reload())) return;
    // The last order of the chosen visit period is gone.
    if (question.appointTime && !list.value?.answer.orders.length) show({});
    askAhead();
  }

  /** Loads the whole lists of all tabs, because the engineer may soon be somewhere without a signal. */
  function askAhead() {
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
  let isInSight = false;
  let isOutdated = false;
  onHide(() => (isInSight = false));
  onShow(() => {
    // The hooks run again on a page in sight when an action was refused: somebody else has changed the order.
    const isRefusal = isInSight;
    isInSight = true;
    const wasOutdated = isOutdated;
    isOutdated = false;
    const today = formateDate();
    if (today === openedOn) {
      const { answer, at = 0 } = list.value ?? {};
      if (wasOutdated || isRefusal || Date.now() - at > OLD_MS || answer?.orders.some(hasMovedOn))
        void refresh(true);
      return;
    }
    // Each day begins with its own orders.
    openedOn = today;
    question.day = today;
    question.taskType = tabToOpen(counts.value ?? {}, question.taskType);
    void refresh();
  });

  // Most changes are made on an order's own page, above this one.
  events.on("updateOrderInfo", () => {
    if (isInSight) void refresh(true);
    else isOutdated = true;
  });
  watch(
    () => $store.state.appCommonConfig.userInfo?.appRole,
    (role) => role && void refresh(),
  );

  const now = ref(Date.now());
  const clock = setInterval(() => (now.value = Date.now()), CLOCK_MS);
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
    /** Those of the whole tab, also while one of them is chosen. */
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
    /** The servers were out of reach when they were last asked. */
    isOld: computed(() => Boolean(failure.value) && !wasRefused(failure.value)),
    /** The calendar with its counts could not be loaded; the orders are there. */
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
    /** A second tap shows them all again. */
    choosePeriod: (period: string) => show({ appointTime: period === question.appointTime ? "" : period }),
  });
}
