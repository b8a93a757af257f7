import { isRefused } from "@/kit";

/** Returns what to say if the album could not be read or changed: `otherwise`, unless the permission is missing. */
export const albumFailure = (failure: unknown, otherwise: string) =>
  isRefused(failure) ? "请打开访问相册权限后，再重试" : otherwise;
