import { $apis } from "@/apis";
import { phone } from "@/kit";
import { $store } from "@/store";
import { toast } from "./messages";

export const isIos = () => phone.system.info().platform === "ios";

/** Whether the app uses the production servers. */
export const isSaas = () => $store.getters.isSaas;

const UNITS = ["B", "KB", "MB", "GB"];

/** Returns the size of the app's cache, such as "0B", "1023B" or "1.00KB". */
export async function appFormatSize(): Promise<string> {
  const bytes = Math.round(await phone.runtime.cacheSize().catch(() => 0));
  const unit = [1024 ** 3, 1024 ** 2, 1024].findIndex((size) => bytes >= size);
  if (unit < 0) return `${bytes}B`;
  const power = 3 - unit;
  return `${(bytes / 1024 ** power).toFixed(2)}${UNITS[power]}`;
}

export async function clearAppCache(): Promise<void> {
  try {
    await phone.runtime.clearCache();
    toast("缓存清理完成", "none", 2000);
  } catch (failure) {
    console.warn("Clearing the cache failed:", failure);
  }
}

/** Deletes everything that the app has stored on the phone, where the phone allows it. */
export async function clearAppUserData(): Promise<void> {
  try {
    await phone.runtime.clearData();
  } catch (failure) {
    console.warn("Deleting the app's data failed:", failure);
  }
}

/**
 * Opens the app's page in the phone's app market for a rating. This works only on Android; elsewhere a message says
 * where to find the app.
 */
export async function openMarketForQlvn(): Promise<void> {
  try {
    await phone.apps.market();
  } catch (failure) {
    console.warn("Opening the app market failed:", failure);
    toast("请在手机的应用市场搜索“Qelvano”并评价");
  }
}

/** Reports a page visit, on the production servers only. */
export function requestVisitPage(visit: Parameters<typeof $apis.visitPageApi>[0]): void {
  if (isSaas()) $apis.visitPageApi(visit).catch(() => {});
}
