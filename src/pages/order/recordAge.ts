import { computed, onScopeDispose, ref, watch } from "vue";
import { serverTimeAt } from "@/common/utils/clock";
import { formatDate, formateDate } from "@/common/utils/dates";
import { phone, useOutdatedNotice } from "@/kit";

const SLOW_AFTER_MS = 2000;

interface Shown {
  /** When the data on screen was loaded, in ms; undefined if there is none. */
  at?: number;
  /** Whether the last request did not reach the servers. */
  isOld?: boolean;
  isLoading?: boolean;
}

function timeOf(at: number): string {
  const moment = serverTimeAt(at);
  const isToday = formateDate(moment) === formateDate();
  return formatDate(isToday ? "HH:MM" : "m月d日 HH:MM", moment);
}

/**
 * Says in the page's notice from when the data on screen is if it could not be updated or is slow to load. Calls
 * `reload` when the phone is online again.
 */
export function useRecordAge(shown: () => Shown, reload: () => unknown) {
  const isOffline = ref(false);
  onScopeDispose(
    phone.network.onChange(({ isConnected }) => {
      isOffline.value = !isConnected;
      if (isConnected && shown().at !== undefined) void reload();
    }),
  );
  void phone.network.type().then(({ isConnected }) => (isOffline.value = !isConnected));

  const isSlow = ref(false);
  watch(
    () => shown().isLoading,
    (isLoading, _before, onCleanup) => {
      isSlow.value = false;
      if (!isLoading) return;
      const timer = setTimeout(() => (isSlow.value = true), SLOW_AFTER_MS);
      onCleanup(() => clearTimeout(timer));
    },
    { immediate: true },
  );

  const notice = computed(() => {
    const { at, isOld } = shown();
    if (at === undefined || !(isOld || isOffline.value || isSlow.value)) return "";
    return `${isOffline.value ? "没有网络" : "网络不畅"}，显示 ${timeOf(at)} 的信息`;
  });
  watch(
    notice,
    useOutdatedNotice(() => reload()),
    { immediate: true },
  );
}
