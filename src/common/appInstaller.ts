import { $mConfig } from "@/config/index.config";
import { downloadFile, isNotAvailable, isRefused, phone, storage } from "@/kit";
import { $store } from "@/store";
import { toast } from "./utils";

const CACHE_KEY = "APP_INSTALL_CACHE";

/** An update package that was downloaded earlier and stored. */
interface InstallCache {
  versionId: string;
  filePath: string;
  timestamp: number;
}

const getInstallCache = (): Partial<InstallCache> => storage.get<InstallCache>(CACHE_KEY) || {};

function saveInstallCache(versionId: string, filePath: string) {
  try {
    storage.set(CACHE_KEY, { versionId, filePath, timestamp: Date.now() } satisfies InstallCache);
  } catch (failure) {
    console.warn("Storing the update package failed:", failure);
  }
}

/** Deletes the stored package, which is large. */
async function clearInstallCache() {
  const { filePath } = getInstallCache();
  storage.remove(CACHE_KEY);
  if (filePath) await phone.files.deleteSaved(filePath).catch(console.warn);
}

/**
 * Deletes a package that is no longer needed, because it was installed or replaced by another version. The offered one
 * stays: the phone may be installing it.
 */
export async function deleteOldPackage(offeredVersionId?: string): Promise<void> {
  if (getInstallCache().versionId !== offeredVersionId) await clearInstallCache();
}

const checkCacheFile = (filePath: string): Promise<boolean> =>
  phone.files.size(filePath).then(
    (size) => size > 0,
    () => false,
  );

const saveFile = (tempFilePath: string): Promise<string> =>
  phone.files.save(tempFilePath).catch(() => tempFilePath);

/**
 * Installs a package and resolves with whether that worked. An "apk" then ends the app, a "wgt" restarts it. Rejects
 * if this phone cannot or may not install packages.
 */
export async function installApp(filePath: string, type: string): Promise<boolean> {
  try {
    await phone.runtime.install(filePath, type);
  } catch (failure) {
    if (isNotAvailable(failure) || isRefused(failure)) throw failure;
    return false;
  }
  if (type === "apk") void phone.runtime.quit();
  if (type === "wgt") void phone.runtime.restart();
  return true;
}

/** Whether an update comes from the platform's own hosts over https. Only a local platform may use http. */
export function isTrustedPackage(url: string): boolean {
  const hosts = [$mConfig.baseAppUrl, $mConfig.staticUrlPath].map((address) => new URL(address));
  try {
    const { protocol, host } = new URL(url);
    return hosts.some((own) => own.host === host && (protocol === "https:" || own.protocol === protocol));
  } catch {
    return false;
  }
}

const setProgress = (progress: number | null) => $store.commit("SET_DOWNLOADPROGRESS", progress);

/** Downloads a package and reports the progress. Resolves with its temporary path, or null if that failed. */
export async function downloadPackage(url: string): Promise<string | null> {
  let progress = 0;
  let pending: ReturnType<typeof setTimeout> | undefined;
  const onProgress = (percent: number) => {
    progress = Math.max(progress, percent);
    const reported = progress;
    pending ??= setTimeout(() => {
      pending = undefined;
      setProgress(reported);
    }, 200);
  };
  try {
    const { statusCode, tempFilePath } = await downloadFile({ url, onProgress });
    clearTimeout(pending);
    setProgress(100);
    return statusCode === 200 ? tempFilePath : null;
  } catch {
    clearTimeout(pending);
    return null;
  }
}

/** Installs the offered update. Resolves with an empty text, or with the reason to show if that failed. */
async function install(): Promise<string> {
  const { type, url, versionId } = $store.state.updateAppData;
  const cache = getInstallCache();
  if (cache.versionId === versionId && cache.filePath && (await checkCacheFile(cache.filePath))) {
    setProgress(100);
    if (await installApp(cache.filePath, type)) return "";
    await clearInstallCache();
  }
  const downloaded = await downloadPackage(url);
  if (!downloaded) return "更新失败，请检查网络和手机存储空间后重试";
  const filePath = await saveFile(downloaded);
  saveInstallCache(versionId, filePath);
  setProgress(100);
  if (await installApp(filePath, type)) return "";
  await clearInstallCache();
  return "安装失败，请重试";
}

/** Removes an update that cannot be installed on this phone: its dialog would keep the engineer out of the app. */
function withdrawOffer() {
  const { nowVersionId } = $store.state.updateAppData;
  setProgress(null);
  $store.commit("SET_UPDATEAPP", { nowVersionId });
  toast("当前设备无法自动安装新版本，请到应用市场更新");
}

/** Downloads and installs the offered update. If that fails, shows why, and the dialog can be used again. */
export async function doUpdateApp(): Promise<void> {
  if (!isTrustedPackage($store.state.updateAppData.url)) return withdrawOffer();
  let problem: string;
  try {
    problem = await install();
  } catch (failure) {
    if (isNotAvailable(failure)) return withdrawOffer();
    problem = "更新失败，请重试";
    // Keep the package: only the permission to install it is missing.
    if (isRefused(failure)) problem = "请允许本应用安装新版本，再重试";
    else await clearInstallCache();
  }
  if (!problem) return;
  setProgress(null);
  toast(problem);
}
