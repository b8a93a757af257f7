import { getWithoutArgs, post, postWithoutArgs } from "../endpoint";
import type { Flag, JsonText } from "../records/common";
import type { AppCommonConfig, ControlConfig, OrderConfig } from "../records/user";
import type { ServerRecord } from "../types";

export interface AppVersion {
  versionId: string;
  url: string;
  /** "wgt" replaces the app's pages alone. */
  type: "apk" | "wgt";
  description?: JsonText<string[]>;
}

/** An empty list means that `versionId` is the newest. */
export const uploadAppApi = post<{ versionId: string }, AppVersion | never[]>(
  "/tvd/appuser/getAppNewVersion",
  { timeout: 10000, showFailToast: false },
);
export const getLatestApk = post<ServerRecord>("/tvd/appuser/getLatestApk");
export const getQlvnSmallRoutineUrlApk = post<ServerRecord>("/tvd/appuser/getQlvnSmallRoutineUrl");

export const getAppCommonConfigV2Api = postWithoutArgs<AppCommonConfig>("/tvd/apporder/getAppCommonConfig");

/** The older form; `getAppCommonConfigV2Api` is the one in use. */
export const getAppCommonConfig = postWithoutArgs<AppCommonConfig>("/tvd/apporder/appCommonConfig");
export const getOrderConfigApi = postWithoutArgs<OrderConfig>("/tvd/apporder/getOrderConfig");

/** Above the time that requests wait for the configuration, far below the common time-out. */
export const CONTROL_CONFIG_TIMEOUT_MS = 3000;

export const appnewSomeControlConfigApi = getWithoutArgs<ControlConfig>(
  "/goApi/v1/web/unAuth/appnewSomeControlConfig",
  { hideNetError: true, showFailToast: false, timeout: CONTROL_CONFIG_TIMEOUT_MS },
);

/** The web version that can stand in for a page of the app. */
export interface NewH5PageEntry {
  /** Page name in the web front end. */
  mh5Page?: string;
  titleName?: string;
  /** Full address, in place of the one made from `mh5Page`. */
  link?: string;
  query?: Record<string, unknown>;
  isOpen?: Flag;
  /** Switch whatever the engineer chose for himself. */
  isPermanentChange?: Flag;
}

/** By page file name. */
export const getAppNewH5PagesConfigApi = getWithoutArgs<Record<string, NewH5PageEntry>>(
  "/goApi/v1/web/unAuth/getAppNewH5PagesConfig",
  { hideNetError: true, showFailToast: false },
);

/** The newest browser kernel for the phone's web views. */
export const getX5ConfigApi = getWithoutArgs<{ version: string; url: string }>(
  "/goApi/v1/web/unAuth/getX5Config",
  {
    hideNetError: true,
    showFailToast: false,
  },
);
