import { $apis } from "@/apis";
import { phone, phoneIsWhole } from "@/kit";
import { $store } from "@/store";
import { deleteOldPackage, doUpdateApp } from "./appInstaller";
import { sendError } from "./errorHandler";
import { layout } from "./layout";
import { getQueryVariable, h5WxLogin, replaceUrl } from "./wxWebSignIn";

/** Returns the first three parts of a version; only these are compared. */
const mainVersion = (version: string) => version.split(".").slice(0, 3).join(".");

function getSystemInfo() {
  const { statusBarHeight } = phone.system.info();
  layout.statusBar = statusBarHeight;
  layout.customBar = statusBarHeight + 44;
  $store.commit("SET_PLATFORMTYPE", "app");
}

/** Fetches the permission to upload files to a folder of the file storage, and puts it into the store. */
async function getOssConfig({ subDir, folderName }: { subDir?: string; folderName?: string }) {
  const answer = await $apis.uploadOss({
    subDir: subDir || "userImage",
    folderName: folderName || "wmx/tovada/service",
  });
  $store.commit("SET_OSS", answer.data);
  return answer;
}

/** Returns the version that the servers offer if it differs from the installed one, even if it is older. */
async function findNewVersion(nowVersionId: string) {
  try {
    const { data } = await $apis.uploadAppApi({ versionId: nowVersionId });
    $store.commit("SET_APPVERSION", nowVersionId);
    if (Array.isArray(data)) return undefined;
    return mainVersion(data.versionId) === mainVersion(nowVersionId) ? undefined : data;
  } catch (failure) {
    sendError({ error: "app更新出错", errorInfo: failure, currentVersion: nowVersionId });
    throw failure;
  }
}

/**
 * Resolves if an update is offered, which is then in `updateAppData`. Rejects without a reason if there is none, and
 * with one if the request failed.
 */
async function updateApp(): Promise<void> {
  // Until the plug-ins are loaded, only the version of the web build is known.
  await phoneIsWhole;
  const { version: nowVersionId } = await phone.runtime.version();
  const offered = await findNewVersion(nowVersionId);
  void deleteOldPackage(offered?.versionId);
  // Store the result in one step: the dialog of an earlier check closes as soon as the store offers no new version.
  $store.commit(
    "SET_UPDATEAPP",
    offered ? { ...offered, nowVersionId, hasNewVersion: true } : { nowVersionId },
  );
  if (!offered) return Promise.reject();
}

/**
 * Functions for starting the app: sizes of the title bar, permission to upload files, app updates, and the sign-in of
 * the web build with WeChat.
 */
export const $AppEntryController = {
  getSystemInfo,
  getOssConfig,
  updateApp,
  doUpdateApp,
  h5WxLogin,
  replaceUrl,
  getQueryVariable,
};
