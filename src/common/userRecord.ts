import { computed } from "vue";
import { onLoad } from "@/kit";
import { $store } from "@/store";
import { useRecord } from "./loading";

/**
 * The user record, for pages that can't do without it. After a start without a connection the app doesn't have it:
 * then it is loaded, and `Loaded` shows that instead of taking unknown values for missing ones.
 */
export function useUserRecord() {
  const record = computed(() => $store.state.appCommonConfig.userInfo);
  const { failure, reload } = useRecord(async () => {
    await $store.dispatch("getAppCommonConfig");
    if (!record.value) throw { msg: "没有查到您的账号信息" };
  });
  // Guests have no user record.
  onLoad(() => record.value || $store.state.istourist || reload());
  return { record, failure, reload };
}
