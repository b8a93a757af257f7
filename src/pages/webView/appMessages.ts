import type { ServerRecord } from "@/apis/types";
import { findUtil, useH5CustomerService, webOrigin } from "@/common/utils";
import { $mServices } from "@/config/services.config";
import { events } from "@/kit";
import { $store } from "@/store";
import type { Handlers } from "./protocol";

/** For pages of the app that wait below the web page for its result. */
const results: Handlers = {
  generateImage: (record) => events.emit("generateImageFromWebview", record),
  dodSignIn({ data }, { isPlatform, origin }) {
    const isPartner = origin === webOrigin($mServices.partnerSignInPage);
    if (isPlatform || isPartner) events.emit("getDodSignInParams", (data ?? {}) as ServerRecord);
  },
  uploadFile: ({ data }) => events.emit("uploadFileByMh5", (data ?? {}) as ServerRecord),
};

const services: Handlers = {
  callCustomerService: ({ otherData, useAi }) =>
    useH5CustomerService((otherData ?? {}) as ServerRecord, (useAi ?? true) as boolean),
  updateCommonConfig: () => void $store.dispatch("getAppCommonConfig"),
};

/** These act in the engineer's name with whatever the page says. */
const privileged: Handlers = {
  store_commit: ({ commitName, data }) => $store.commit(String(commitName), data),
  store_dispatch: ({ dispatchName, data }) => void $store.dispatch(String(dispatchName), data),
  useCommonUtil: ({ utilName, data }) => void findUtil(String(utilName))?.(data),
};

const forPlatformOnly = Object.fromEntries(
  Object.entries(privileged).map(([kind, handle]) => [
    kind,
    (record, sender) => {
      if (sender.isPlatform) handle(record, sender);
    },
  ]),
) as Handlers;

export const appMessages: Handlers = { ...results, ...services, ...forPlatformOnly };
