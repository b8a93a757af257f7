import { $apis } from "@/apis";
import { loadSettings } from "@/common/settings";

/** Names of the tabs of bills, and of the states of withdrawals. */
export const billSettings = () =>
  loadSettings("bills", async () => {
    const { billTypeConfig = {}, withdrawStatusConfig = {} } = (await $apis.billCommonConfig()).data;
    return { billTypeConfig, withdrawStatusConfig };
  });
