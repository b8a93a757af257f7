import { computed } from "vue";
import { onLoad } from "@/kit";
import { $store } from "@/store";
import { useRecord } from "./loading";

/**
 * Returns the user record, for pages that need it. If the app started without a connection, the record is loaded now;
 * pass the result to `Loaded`, which shows that.
 */
export function useUserRecord() {
  const record = computed(() => $store.state.appCommonConfig.userInfo);
  const { failure, reload } = useRecord(async () => {
    await $store.dispatch("getAppCommonConfig");
    if (!record.value) throw { msg: "没有查到您的账号信息" };
  });
  // Load the record if it is missing, but not for guests, who have none.
  onLoad(() => record.value || $store.state.istourist || reload());
  return { record, failure, reload };
}
