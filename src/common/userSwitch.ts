import { reportProgramError } from "@/kit";
import { $store } from "@/store";
import { useSubmit } from "./submit";

interface Settings {
  loading?: string;
  /** Asks the engineer for confirmation. The change is sent only if this resolves with true. */
  before?: (wanted: boolean) => Promise<boolean>;
}

interface Switch {
  /** Loads the state of the switch, which also updates the app. */
  isOn(): Promise<boolean>;
  /** Shows a state without loading it. */
  show(isOn: boolean): unknown;
  switchOver(): Promise<unknown>;
}

/**
 * `submit(true)` turns a switch on, `submit(false)` off. The servers only toggle, so a second call would undo the first:
 * `isOn` asks them before each call.
 */
export const useSwitch = ({ isOn, show, switchOver }: Switch, { loading, before }: Settings = {}) =>
  useSubmit({
    loading,
    before,
    send: async (wanted: boolean) => {
      if ((await isOn()) === wanted) return;
      await switchOver();
      // The change is made, also if the new state can't be loaded now.
      show(wanted);
      const isOnNow = await isOn().catch(reportProgramError);
      if (isOnNow === !wanted) throw { success: false, msg: "状态没有改变，请稍后重试" };
    },
    isInPlace: async (wanted) => (await isOn()) === wanted,
  });

/**
 * Like `useSwitch`, for a switch in the user record, where a positive number means on. The record is reloaded, so every
 * screen shows the new state.
 */
export const useUserSwitch = (
  field: "vacationStatus" | "autoAcceptOrderFlag",
  switchOver: () => Promise<unknown>,
  settings?: Settings,
) =>
  useSwitch(
    {
      async isOn() {
        await $store.dispatch("getAppCommonConfig");
        return Number($store.state.appCommonConfig.userInfo?.[field]) > 0;
      },
      show(isOn) {
        const { userInfo } = $store.state.appCommonConfig;
        if (userInfo)
          $store.commit("SET_APPCOMMONCONFIG_ADD", { userInfo: { ...userInfo, [field]: Number(isOn) } });
      },
      switchOver,
    },
    settings,
  );
