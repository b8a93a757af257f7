import { $apis } from "@/apis";
import { phone } from "@/kit";
import { $store } from "@/store";
import { doUpdateApp } from "./appInstaller";
import { sendError } from "./errorHandler";
import { layout } from "./layout";
import { getQueryVariable, h5WxLogin, replaceUrl } from "./wxWebSignIn";

/** Versions are compared by their first three parts. */
const mainVersion = (version: string) => version.split(".").slice(0, 3).join(".");

function getSystemInfo() {
  const { statusBarHeight } = phone.system.info();
  layout.statusBar = statusBarHeight;
  layout.customBar = statusBarHeight + 44;
  $store.commit("SET_PLATFORMTYPE", "app");
}

/** Fetches the upload policy for a folder. */
async function getOssConfig({ subDir, folderName }: { subDir?: string; folderName?: string }) {
  const answer = await $apis.uploadOss({
    subDir: subDir || "userImage",
    folderName: folderName || "wmx/tovada/service",
  });
  $store.commit("SET_OSS", answer.data);
  return answer;
}

/** The version on offer, if any. Any difference counts, also a step back. */
async function findNewVersion(nowVersionId: string) {
  try {
    const { data } = await $apis.uploadAppApi({ versionId: nowVersionId });
    $store.commit("SET_APPVERSION", nowVersionId);
    $store.commit("SET_UPDATEAPP", { nowVersionId });
    if (Array.isArray(data)) return undefined;
    return mainVersion(data.versionId) === mainVersion(nowVersionId) ? undefined : data;
  } catch (failure) {
    sendError({ error: "app更新出错", errorInfo: failure, currentVersion: nowVersionId });
    throw failure;
  }
}

/**
 * Resolves when a new version is on offer, its record then stands in `updateAppData`. Rejects without a reason when
 * there is none, and with one when that could not be learned.
 */
async function updateApp(): Promise<void> {
  const { version: nowVersionId } = await phone.runtime.version();
  const offered = await findNewVersion(nowVersionId);
  if (!offered) return Promise.reject();
  $store.commit("SET_UPDATEAPP", { ...offered, nowVersionId, hasNewVersion: true });
}

/** What start-up, settings, home and the request pipeline share about the installed app. */
export const $AppEntryController = {
  getSystemInfo,
  getOssConfig,
  updateApp,
  doUpdateApp,
  h5WxLogin,
  replaceUrl,
  getQueryVariable,
};
