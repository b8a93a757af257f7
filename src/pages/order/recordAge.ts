import { computed, onScopeDispose, ref, watch } from "vue";
import { onReconnect } from "@/apis/connection";
import { formatDate, formateDate } from "@/common/utils/dates";
import { useOutdatedNotice } from "@/kit";

const SLOW_AFTER_MS = 2000;

interface Shown {
  /** When the data on screen was requested, in ms by the servers' clock; undefined if there is none. */
  at?: number;
  /** Whether the last request has failed. */
  isOld?: boolean;
  /** Why the servers have refused the last request. */
  refusal?: string;
  isLoading?: boolean;
}

function timeOf(at: number): string {
  const isToday = formateDate(at) === formateDate();
  return formatDate(isToday ? "HH:MM" : "m月d日 HH:MM", at);
}

/**
 * Returns the notice about data that could not be updated: from when the data is, and why the servers have refused to
 * update it.
 */
export function ageNotice(at: number, refusal?: string): string {
  const age = `显示 ${timeOf(at)} 的信息`;
  return refusal ? `${age}：${refusal}` : `网络不畅，${age}`;
}

/**
 * Says in the page's notice from when the data on screen is if it could not be updated or is slow to load. Calls
 * `reload` when there is a connection again.
 */
export function useRecordAge(shown: () => Shown, reload: () => unknown) {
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
    const { at, isOld, refusal } = shown();
    return at !== undefined && (isOld || isSlow.value) ? ageNotice(at, refusal) : "";
  });
  watch(
    notice,
    useOutdatedNotice(() => reload()),
    { immediate: true },
  );
  onScopeDispose(onReconnect(() => shown().isOld && reload()));
}
