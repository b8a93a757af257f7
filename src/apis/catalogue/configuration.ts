import { getWithoutArgs, post, postWithoutArgs } from "../endpoint";
import type { Flag, JsonText } from "../records/common";
import type { AppCommonConfig, ControlConfig, OrderConfig } from "../records/user";
import type { ServerRecord } from "../types";

export interface AppVersion {
  versionId: string;
  url: string;
  /** "wgt" updates only the pages of the app, "apk" the whole app. */
  type: "apk" | "wgt";
  description?: JsonText<string[]>;
}

/** Returns the newest version of the app, or an empty list if `versionId` is the newest. */
export const uploadAppApi = post<{ versionId: string }, AppVersion | never[]>(
  "/tvd/appuser/getAppNewVersion",
  { timeout: 10000, showFailToast: false, inAnyRole: true },
);
export const getLatestApk = post<ServerRecord>("/tvd/appuser/getLatestApk");
export const getQlvnSmallRoutineUrlApk = post<ServerRecord>("/tvd/appuser/getQlvnSmallRoutineUrl");

export const getAppCommonConfigV2Api = postWithoutArgs<AppCommonConfig>("/tvd/apporder/getAppCommonConfig", {
  needs: "userInfo",
  inAnyRole: true,
});

/** The older version of `getAppCommonConfigV2Api`, no longer used. */
export const getAppCommonConfig = postWithoutArgs<AppCommonConfig>("/tvd/apporder/appCommonConfig");
export const getOrderConfigApi = postWithoutArgs<OrderConfig>("/tvd/apporder/getOrderConfig", {
  needs: true,
});

/**
 * How long loading the control configuration may take. Other requests stop waiting for it earlier, after
 * `CONFIG_GATE_TIMEOUT_MS`.
 */
export const CONTROL_CONFIG_TIMEOUT_MS = 3000;

export const appnewSomeControlConfigApi = getWithoutArgs<ControlConfig>(
  "/goApi/v1/web/unAuth/appnewSomeControlConfig",
  { hideNetError: true, showFailToast: false, timeout: CONTROL_CONFIG_TIMEOUT_MS },
);

/** A web page that can replace a page of the app. */
export interface NewH5PageEntry {
  /** Name of the page in the web front end. */
  mh5Page?: string;
  titleName?: string;
  /** The page's full address, if it is not made from `mh5Page`. */
  link?: string;
  query?: Record<string, unknown>;
  isOpen?: Flag;
  /** Replaces the page even if the engineer has chosen the app's own pages. */
  isPermanentChange?: Flag;
}

/** Returns the web pages that replace pages of the app, by the page's file name. */
export const getAppNewH5PagesConfigApi = getWithoutArgs<Record<string, NewH5PageEntry>>(
  "/goApi/v1/web/unAuth/getAppNewH5PagesConfig",
  { hideNetError: true, showFailToast: false },
);

/** Returns the newest browser engine for the web views of Android phones. */
export const getX5ConfigApi = getWithoutArgs<{ version: string; url: string }>(
  "/goApi/v1/web/unAuth/getX5Config",
  {
    hideNetError: true,
    showFailToast: false,
  },
);
