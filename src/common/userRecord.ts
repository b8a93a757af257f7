import { computed } from "vue";
import { onLoad } from "@/kit";
import { $store } from "@/store";
import { useRecord } from "./loading";

/**
 * Returns the user record, for pages that need it. If the app started without a connection and does not have it, it
 * is loaded, and `Loaded` shows that.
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
