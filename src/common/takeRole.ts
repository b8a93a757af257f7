import { $apis } from "@/apis";
import { $store } from "@/store";

/** A link may open its page for another of the engineer's roles. */
export async function takeRole(role?: string) {
  const appRole = $store.state.appCommonConfig.userInfo?.appRole;
  if (!role || !appRole || role === appRole) return;
  await $apis.changeAppRole({ role });
  await $store.dispatch("getAppCommonConfig");
}
