import { $apis } from "@/apis";
import { isSaas } from "@/common/utils";
import { hideToast } from "@/kit";

/** Other installations ask the platform's main host for what they do not have. */
export async function findNotice(id: string) {
  try {
    return await $apis.getNotifyDetail({ id });
  } catch (failure) {
    if (isSaas()) throw failure;
    const found = await $apis.getNotifyDetailFromSaasApi({ id });
    // It would still say that there is no such notice.
    hideToast();
    return found;
  }
}

/** Pictures alone run from edge to edge: editors cut long ones into slices. */
export const isOnlyPictures = (content = ""): boolean =>
  /<img\b/i.test(content) && !content.replace(/<[^>]*>|&nbsp;|\s/gi, "");
