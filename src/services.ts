import type { App } from "vue";
import { $apis } from "@/apis";
import { $AppEntryController } from "@/common/appEntryController";
import { sendError } from "@/common/errorHandler";
import { layout } from "@/common/layout";
import { $mRouter } from "@/common/router";
import { $mUtils } from "@/common/utils";
import { $mAssetsPath } from "@/config/assets.config";
import { $mFormRule } from "@/config/formRule.config";
import { $mConfig } from "@/config/index.config";
import { $push } from "@/config/push";
import { $mRoutesConfig } from "@/config/routes.config";
import CNavBar from "@/pages/common/CNavBar.vue";
import { $store } from "@/store";
import { connect } from "./connect";

/** The objects that every template can use by name. Scripts import them from their modules. */
const services = {
  $store,
  $AppEntryController,
  $push,
  $apis,
  $mRouter,
  $mUtils,
  $mConfig,
  $mAssetsPath,
  $mRoutesConfig,
  $mFormRule,
  $sendError: sendError,
};

type Services = typeof services;

declare module "vue" {
  interface ComponentCustomProperties extends Services {
    /** Height of the status bar in px. */
    readonly statusBar: number;
    /** Status bar and navigation bar together, in px. */
    readonly customBar: number;
  }
  interface GlobalComponents {
    CNavBar: typeof CNavBar;
  }
}

export function installServices(app: App) {
  connect();
  app.component("CNavBar", CNavBar);
  Object.assign(app.config.globalProperties, services);
  Object.defineProperties(app.config.globalProperties, {
    statusBar: { get: () => layout.statusBar },
    customBar: { get: () => layout.customBar },
  });
}
