import { $apis } from "@/apis";
import { phone } from "@/kit";
import { $store } from "@/store";
import { toast } from "./messages";

export const isIos = () => phone.system.info().platform === "ios";

/** The app talks to the production servers. */
export const isSaas = () => $store.getters.isSaas;

const UNITS = ["B", "KB", "MB", "GB"];

/** "0B", "1023B", "1.00KB": what the app's cache takes. */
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
    console.warn("clear cache:", failure);
  }
}

/** Back to a freshly installed app, where the phone allows it. */
export async function clearAppUserData(): Promise<void> {
  try {
    await phone.runtime.clearData();
  } catch (failure) {
    console.warn("clear data:", failure);
  }
}

/** The app's own page in the phone's app market, for a rating; only Android finds the way there. */
export async function openMarketForQlvn(): Promise<void> {
  try {
    await phone.apps.market();
  } catch (failure) {
    console.warn("app market:", failure);
    toast("请在手机的应用市场搜索“Qelvano”并评价");
  }
}

/** Counts a page visit on the production servers. */
export function requestVisitPage(visit: Parameters<typeof $apis.visitPageApi>[0]): void {
  if (isSaas()) $apis.visitPageApi(visit).catch(() => {});
}
