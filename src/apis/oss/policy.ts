import { $AppEntryController } from "@/common/appEntryController";
import { serverNow } from "@/common/utils/clock";
import { $store } from "@/store";
import type { UploadPolicy } from "../catalogue/storage";
import { defaultSubDir } from "./key";

const REFRESH_MARGIN_SECONDS = 60;

export const storedPolicy = () => $store.state.ossConfig as Partial<UploadPolicy>;

function isPolicyValid({ expire, key }: Partial<UploadPolicy>, subDir: string): boolean {
  const left = Number(expire) - serverNow().getTime() / 1000;
  return Boolean(expire) && left >= REFRESH_MARGIN_SECONDS && key === subDir;
}

/** Loads an upload policy unless the store has a valid one for the sub-directory. Call it once for a batch of files. */
export async function checkOssConfig({ subDir, inputName }: { subDir?: string; inputName?: string } = {}) {
  if (!isPolicyValid(storedPolicy(), subDir || defaultSubDir)) await refreshPolicy(subDir, inputName);
}

export async function refreshPolicy(subDir?: string, inputName?: string) {
  await $AppEntryController.getOssConfig({ subDir: subDir || defaultSubDir, folderName: inputName });
}
