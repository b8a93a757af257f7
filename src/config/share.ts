import { reactive } from "vue";
import { apiByName } from "@/apis";
import type { RequestConfig } from "@/apis/endpoint";
import { http } from "@/apis/http";
import { toast, webFrontEnd } from "@/common/utils";
import { isCancelled, phone } from "@/kit";

interface ShareInfo {
  /** Path of the shared page on the platform's web host. */
  url?: string;
  title?: string;
  desc?: string;
  /** Where the platform's mini program starts for the same content. */
  smallRoutineUrl?: string;
  imageUrl?: string;
  wxImageUrl?: string;
  /** 0 a link, 2 the picture at `appShareImageUrl`. */
  appShareType?: number;
  appShareImageUrl?: string;
  hideAppWxFriendAndTimeLine?: boolean;
  /** Runs once something was shared. */
  callback?: () => void;
}

const PICTURE = 2;

const onWebHost = (path = "") => (path.startsWith("/tvd/") ? webFrontEnd() + path : path);

/** Gives a page the record to share; it fills `shareInfo` and then calls `setShareFun`. */
export function mixinShare() {
  const shareInfo = reactive<ShareInfo>({});

  async function setShareFun(): Promise<void> {
    const { title, desc, url, appShareType, appShareImageUrl, callback } = shareInfo;
    const picture = Number(appShareType) === PICTURE && appShareImageUrl;
    const content = picture ? { imageUrl: onWebHost(picture) } : { text: desc, url: onWebHost(url) };
    try {
      await phone.share({ title, ...content });
    } catch (failure) {
      if (!isCancelled(failure)) toast("分享失败，请稍后重试");
      return;
    }
    callback?.();
  }

  return { shareInfo, setShareFun };
}

/**
 * Tells the servers that something was shared. `name` is an operation of the catalogue without its ending "Api",
 * or a path; the session goes along, so only a path of the platform's own host is called.
 */
export async function callShareApi(name = "", params = "", options?: RequestConfig): Promise<void> {
  const call = apiByName(`${name}Api`);
  if (!call && !name.startsWith("/")) return;
  const data = JSON.parse(params || "{}");
  await (call ? call(data) : http.POST(name, data, options));
}
