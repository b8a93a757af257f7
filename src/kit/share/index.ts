import { isNotAvailable } from "../failure";
import { askWithLayer } from "../layers";
import { showToast } from "../messages";
import { phone, type WeChatPlace } from "../phone";
import { waitForCode } from "../waitForCode";
import { waysToShare, weChatCard, type ShareOffer, type ShareWay } from "./ways";

export type { ShareOffer } from "./ways";

async function shareInWeChat(place: WeChatPlace, offer: ShareOffer) {
  try {
    await phone.shareInWeChat(place, weChatCard(place, offer));
  } catch (failure) {
    // Without the WeChat plug-in, use the phone's share sheet, which lists WeChat too.
    if (!isNotAvailable(failure)) throw failure;
    await phone.share(offer);
  }
}

/** Lets the engineer choose how to share, then calls `onChosen`, and resolves once it was shared. */
export async function offerShare(offer: ShareOffer, onChosen = () => {}): Promise<void> {
  const { default: ShareSheet } = await waitForCode(import("./ShareSheet.vue"));
  const way = await askWithLayer<ShareWay>("share", ShareSheet, { ways: waysToShare(offer) });
  onChosen();
  if (way === "friend" || way === "moments") return shareInWeChat(way, offer);
  if (way === "others") return phone.share(offer);
  if (way === "copy") await phone.clipboard.write(offer.url ?? "");
  else await phone.media.saveToAlbum(offer.imageUrl ?? "");
  showToast(way === "copy" ? "链接已复制，可粘贴发送给好友" : "图片已保存");
}
