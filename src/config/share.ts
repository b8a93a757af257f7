import { reactive } from "vue";
import { apiByName } from "@/apis";
import type { RequestConfig } from "@/apis/endpoint";
import { http } from "@/apis/http";
import { isPlatformPage, isSaas, isWebAddress, toast, webFrontEnd } from "@/common/utils";
import { isCancelled, offerShare, type ShareOffer } from "@/kit";
import { $store } from "@/store";

interface ShareInfo {
  /** Path of the shared page on the platform's web host. */
  url?: string;
  title?: string;
  desc?: string;
  /** Where the platform's mini program starts for the same content. */
  smallRoutineUrl?: string;
  /** The card's picture, and a small one for WeChat. */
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

/**
 * Web pages and links name what is shared, and the phone would hand over any file that they name: "file:" addresses,
 * and those of the app's own host on a phone, which lead to its files. A "blob:" address is a picture that the app drew.
 */
function isShareable(address: string): boolean {
  if (address.startsWith("blob:") || isPlatformPage(address)) return true;
  return isWebAddress(address) && new URL(address).hostname !== location.hostname;
}

function shareableAddress(path = ""): string {
  const address = path.startsWith("/tvd/") ? webFrontEnd() + path : path;
  return isShareable(address) ? address : "";
}

/** What is offered for a share record: a picture, or a page that friends in WeChat open in the mini program. */
export function shareOffer(info: ShareInfo): ShareOffer {
  const { title, desc: text, url, smallRoutineUrl: path, imageUrl, wxImageUrl, appShareImageUrl } = info;
  const common = { title, withoutWeChat: Boolean(info.hideAppWxFriendAndTimeLine) };
  if (Number(info.appShareType) === PICTURE && appShareImageUrl) {
    return { ...common, imageUrl: shareableAddress(appShareImageUrl) };
  }
  const picture = shareableAddress(imageUrl);
  return {
    ...common,
    text,
    url: shareableAddress(url),
    imageUrl: picture,
    cardPicture: shareableAddress(wxImageUrl) || picture,
    miniProgram: path
      ? { id: $store.state.smallRoutineId, type: isSaas() ? 0 : 2, path, picture }
      : undefined,
  };
}

/** Gives a page the record to share; it fills `shareInfo` and then calls `share`. */
export function mixinShare() {
  const shareInfo = reactive<ShareInfo>({});

  async function share(): Promise<void> {
    const { callback } = shareInfo;
    try {
      await offerShare(shareOffer(shareInfo));
    } catch (failure) {
      if (!isCancelled(failure)) toast("分享失败，请稍后重试");
      return;
    }
    callback?.();
  }

  return { shareInfo, share };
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
