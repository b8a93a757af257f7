import type { UserInfo } from "@/apis/records/user";
import { $store } from "@/store";
import { useSubmit } from "./submit";

/**
 * `submit(true)` turns a switch on, `submit(false)` off. The servers only switch over: sent once too often, the call
 * would undo itself, so `isOn` asks them before, and afterwards brings what the app shows up to date.
 */
export const useSwitch = (
  isOn: () => Promise<boolean>,
  switchOver: () => Promise<unknown>,
  loading = "提交中",
) =>
  useSubmit({
    loading,
    send: async (wanted: boolean) => {
      if ((await isOn()) === wanted) return;
      await switchOver();
      await isOn();
    },
    hasHappened: async (wanted) => (await isOn()) === wanted,
  });

/** A switch in the engineer's record, from which all that shows his state is drawn. */
export const useUserSwitch = (
  isOnFor: (user: UserInfo) => boolean,
  switchOver: () => Promise<unknown>,
  loading?: string,
) =>
  useSwitch(
    async () => {
      await $store.dispatch("getAppCommonConfig");
      const user = $store.state.appCommonConfig.userInfo;
      return user !== undefined && isOnFor(user);
    },
    switchOver,
    loading,
  );
