import type { UserInfo } from "@/apis/records/user";
import { $store } from "@/store";
import { useSubmit } from "./submit";

interface Settings {
  loading?: string;
  /** Asks the engineer for confirmation. The change is sent only if this resolves with true. */
  before?: (wanted: boolean) => Promise<boolean>;
}

/**
 * `submit(true)` turns a switch on, `submit(false)` off. The servers only toggle, so a second call would undo the first:
 * `isOn` asks them before each call. It asks again afterwards, which updates the app and proves the change.
 */
export const useSwitch = (
  isOn: () => Promise<boolean>,
  switchOver: () => Promise<unknown>,
  { loading, before }: Settings = {},
) =>
  useSubmit({
    loading,
    before,
    send: async (wanted: boolean) => {
      if ((await isOn()) === wanted) return;
      await switchOver();
      if ((await isOn()) !== wanted) throw { success: false, msg: "状态没有改变，请稍后重试" };
    },
    isInPlace: async (wanted) => (await isOn()) === wanted,
  });

/** Like `useSwitch`, for a switch in the user record. The record is reloaded, so every screen shows the new state. */
export const useUserSwitch = (
  isOnFor: (user: UserInfo) => boolean,
  switchOver: () => Promise<unknown>,
  settings?: Settings,
) =>
  useSwitch(
    async () => {
      await $store.dispatch("getAppCommonConfig");
      const user = $store.state.appCommonConfig.userInfo;
      return user !== undefined && isOnFor(user);
    },
    switchOver,
    settings,
  );
