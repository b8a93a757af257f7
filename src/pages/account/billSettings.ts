import { $apis } from "@/apis";
import { loadSettings } from "@/common/settings";

/** Loads the names of the bill tabs and of the states of withdrawals. */
export const billSettings = () =>
  loadSettings("bills", async () => {
    const { billTypeConfig = {}, withdrawStatusConfig = {} } = (await $apis.billCommonConfig()).data;
    return { billTypeConfig, withdrawStatusConfig };
  });
