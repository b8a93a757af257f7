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
  /** Page of the platform's mini program that shows the same content. */
  smallRoutineUrl?: string;
  /** Address of the picture on the shared card. */
  imageUrl?: string;
  /** A smaller picture for the card in WeChat. */
  wxImageUrl?: string;
  /** 0: a link; 2: the picture at `appShareImageUrl`. */
  appShareType?: number;
  appShareImageUrl?: string;
  hideAppWxFriendAndTimeLine?: boolean;
  /** Runs after something was shared. */
  callback?: () => void;
}

const PICTURE = 2;

/**
 * Whether an address may be shared. Web pages and links choose what is shared, and the phone would share any of its
 * files: those at "file:" addresses and at addresses of the app's own host. A "blob:" address is a picture that the
 * app has drawn.
 */
function isShareable(address: string): boolean {
  if (address.startsWith("blob:") || isPlatformPage(address)) return true;
  return isWebAddress(address) && new URL(address).hostname !== location.hostname;
}

function shareableAddress(path = ""): string {
  const address = path.startsWith("/tvd/") ? webFrontEnd() + path : path;
  return isShareable(address) ? address : "";
}

/** Converts a share record for the kit: a picture, or a page that WeChat friends open in the mini program. */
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

/** Gives a page a record to fill in (`shareInfo`), and `share` to share it. */
export function mixinShare() {
  const shareInfo = reactive<ShareInfo>({});

  /** Resolves with whether something was shared. Calls `onChosen` before, once the engineer has chosen how to share. */
  async function share(onChosen?: () => void): Promise<boolean> {
    const { callback } = shareInfo;
    try {
      await offerShare(shareOffer(shareInfo), onChosen);
    } catch (failure) {
      if (!isCancelled(failure)) toast("分享失败，请稍后重试");
      return false;
    }
    callback?.();
    return true;
  }

  return { shareInfo, share };
}

/**
 * Reports to the servers that something was shared. `name` is an operation of the catalogue without its ending "Api",
 * or a path, and `params` is the request's content as JSON text. The session is sent too, so only paths of the platform's
 * own host are called.
 */
export async function callShareApi(name = "", params = "", options?: RequestConfig): Promise<void> {
  const call = apiByName(`${name}Api`);
  if (!call && !name.startsWith("/")) return;
  const data = JSON.parse(params || "{}");
  await (call ? call(data) : http.POST(name, data, options));
}
