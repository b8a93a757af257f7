import { computed } from "vue";
import { $store } from "@/store";
import { useRecord } from "./loading";
import { isEmpty } from "./utils";

/**
 * Returns the order configuration, such as the names of all statuses, and loads it if the phone doesn't have it yet. It is
 * empty until then.
 */
export function useOrderConfig() {
  const { failure, reload } = useRecord(async () => {
    if (isEmpty($store.state.orderConfig)) await $store.dispatch("getOrderConfig");
    return true;
  });
  void reload();
  return { config: computed(() => $store.state.orderConfig), failure, reload };
}
