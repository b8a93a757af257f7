import type { UserInfo } from "@/apis/records/user";
import { $store } from "@/store";
import { useSubmit } from "./submit";

/**
 * A switch in the engineer's record: `submit(true)` turns it on, `submit(false)` off. The servers only switch over:
 * sent once too often, the call would undo itself, so they are asked before.
 */
export function useUserSwitch(
  isOnFor: (user: UserInfo) => boolean,
  switchOver: () => Promise<unknown>,
  loading = "提交中",
) {
  async function isOn(): Promise<boolean> {
    await $store.dispatch("getAppCommonConfig");
    const user = $store.state.appCommonConfig.userInfo;
    return user !== undefined && isOnFor(user);
  }
  return useSubmit({
    loading,
    send: async (wanted: boolean) => {
      if ((await isOn()) === wanted) return;
      await switchOver();
      // All that shows his state reads the user record.
      await isOn();
    },
    hasHappened: async (wanted) => (await isOn()) === wanted,
  });
}
