import { $apis } from "@/apis";
import { isSaas } from "@/common/utils";
import { hideToast } from "@/kit";

/** Loads a notice. Installations other than the main one ask the main host for notices that they do not have. */
export async function findNotice(id: string) {
  try {
    return await $apis.getNotifyDetail({ id });
  } catch (failure) {
    if (isSaas()) throw failure;
    const found = await $apis.getNotifyDetailFromSaasApi({ id });
    // Hide the toast of the first request, which says that there is no such notice.
    hideToast();
    return found;
  }
}

/**
 * Returns whether a text consists only of pictures. These are shown without gaps, because editors cut long pictures
 * into slices.
 */
export const isOnlyPictures = (content = ""): boolean =>
  /<img\b/i.test(content) && !content.replace(/<[^>]*>|&nbsp;|\s/gi, "");
