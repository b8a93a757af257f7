import { $mConfig } from "@/config/index.config";
import { downloadFile, phone, storage } from "@/kit";
import { $store } from "@/store";

export const CACHE_KEY = "APP_INSTALL_CACHE";

/** The package kept from an earlier download. */
export interface InstallCache {
  versionId: string;
  filePath: string;
  timestamp: number;
}

export const getInstallCache = (): Partial<InstallCache> => storage.get<InstallCache>(CACHE_KEY) || {};

export function saveInstallCache(versionId: string, filePath: string) {
  storage.set(CACHE_KEY, { versionId, filePath, timestamp: Date.now() } satisfies InstallCache);
}

export const clearInstallCache = () => storage.remove(CACHE_KEY);

export const checkCacheFile = (filePath: string): Promise<boolean> =>
  phone.files.size(filePath).then(
    (size) => size > 0,
    () => false,
  );

export const saveFile = (tempFilePath: string): Promise<string> =>
  phone.files.save(tempFilePath).catch(() => tempFilePath);

/** An "apk" ends the app once the installer runs, a "wgt" restarts it. */
export async function installApp(filePath: string, type: string): Promise<boolean> {
  try {
    await phone.runtime.install(filePath, type);
  } catch {
    return false;
  }
  if (type === "apk") void phone.runtime.quit();
  if (type === "wgt") void phone.runtime.restart();
  return true;
}

/** An update comes only from the platform's own hosts, and over https (a local platform has none). */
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

/** Answers the temporary path, or null without a package. The dialog hears of progress every 200 ms at most. */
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

async function install(): Promise<boolean> {
  const { type, url, versionId } = $store.state.updateAppData;
  const cache = getInstallCache();
  if (cache.versionId === versionId && cache.filePath && (await checkCacheFile(cache.filePath))) {
    setProgress(100);
    if (await installApp(cache.filePath, type)) return true;
    clearInstallCache();
  }
  const downloaded = isTrustedPackage(url) ? await downloadPackage(url) : null;
  if (!downloaded) return false;
  const filePath = await saveFile(downloaded);
  saveInstallCache(versionId, filePath);
  setProgress(100);
  if (await installApp(filePath, type)) return true;
  clearInstallCache();
  return false;
}

/** Downloads and installs the offered version; afterwards the dialog can be used again unless it worked. */
export async function doUpdateApp(): Promise<void> {
  try {
    if (!(await install())) setProgress(null);
  } catch {
    clearInstallCache();
    setProgress(null);
  }
}
