import { $apis } from "@/apis";
import { $store } from "@/store";
import { useSubmit } from "./submit";

async function isOnVacation(): Promise<boolean> {
  await $store.dispatch("getAppCommonConfig");
  return Boolean($store.state.appCommonConfig.userInfo?.vacationStatus);
}

/**
 * `submit(true)` sends the engineer on vacation, `submit(false)` brings him back to work. The servers only switch
 * over: sent once too often, the call would undo itself, so they are asked before.
 */
export const useVacationSwitch = () =>
  useSubmit({
    loading: "提交中",
    send: async (wanted: boolean) => {
      if ((await isOnVacation()) !== wanted) await $apis.teamVacation();
    },
    hasHappened: async (wanted) => (await isOnVacation()) === wanted,
    // All that shows his state reads the user record.
    after: () => void isOnVacation().catch(() => {}),
  });
