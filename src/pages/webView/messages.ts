import type { ServerRecord } from "@/apis/types";
import { findUtil, useH5CustomerService, webOrigin } from "@/common/utils";
import type { MapRequest } from "@/config/mixin";
import { $mServices } from "@/config/services.config";
import { reportProgramError, sendAnswer } from "@/kit";
import { $store } from "@/store";
import type { usePhoneTasks } from "./phoneTasks";
import type { From, Messages } from "./protocol";
import { useShare } from "./share";
import type { MayUse } from "./externalPagePermissions";

const platform: From = ({ isPlatform }) => isPlatform;
const platformOrPartner: From = ({ isPlatform, origin }) =>
  isPlatform || origin === webOrigin($mServices.partnerSignInPage);
const anybody: From = () => true;

/** Runs an action of the store. Its failure is only reported, because nothing in the app waits for it. */
const dispatch = (action: string, data?: unknown) =>
  void $store.dispatch(action, data).catch(reportProgramError);

/**
 * Returns everything that a web page can ask of the app. External pages can only ask for what the engineer
 * can refuse.
 */
export function useMessages(phone: ReturnType<typeof usePhoneTasks>, mayUse: MayUse): Messages {
  const whoMayUse =
    (right: Parameters<MayUse>[0]): From =>
    ({ origin }) =>
      mayUse(right, origin);

  return {
    // Only for pages of the platform, because these messages can change anything in the engineer's name.
    store_commit: [platform, ({ commitName, data }) => $store.commit(String(commitName), data)],
    store_dispatch: [platform, ({ dispatchName, data }) => dispatch(String(dispatchName), data)],
    useCommonUtil: [platform, ({ utilName, data }) => void findUtil(String(utilName))?.(data)],
    updateCommonConfig: [platform, () => dispatch("getAppCommonConfig")],
    callCustomerService: [
      platform,
      ({ otherData, useAi }) =>
        useH5CustomerService((otherData ?? {}) as ServerRecord, (useAi ?? true) as boolean),
    ],

    // Pass the content on to the page that has opened the web container and waits for it.
    generateImage: [platform, (record, { page }) => sendAnswer("generateImageFromWebview", record, page)],
    uploadFile: [
      platform,
      ({ data }, { page }) => sendAnswer("uploadFileByMh5", (data ?? {}) as ServerRecord, page),
    ],
    dodSignIn: [
      platformOrPartner,
      ({ data }, { page }) => sendAnswer("getDodSignInParams", (data ?? {}) as ServerRecord, page),
    ],

    // External pages may send these messages too, because the engineer can refuse or cancel.
    share: [anybody, useShare()],
    getLocation: [whoMayUse("position"), (_, sender) => phone.sendPosition(sender)],
    openMapApp: [whoMayUse("map"), ({ data }) => phone.openMap((data ?? {}) as MapRequest)],
    saveImage: [whoMayUse("album"), ({ imageUrl }) => void phone.saveImage(String(imageUrl))],
    getAuthForApp: [
      (sender, { authName }) => {
        const right = phone.rightOf(authName);
        return right ? mayUse(right, sender.origin) : sender.isPlatform;
      },
      ({ authName }, sender) => phone.getRight(String(authName), sender),
    ],
  };
}
