import type { MiniProgramTarget, ShareRecord, WeChatCard, WeChatPlace } from "../phone";

export interface ShareOffer extends ShareRecord {
  /** The picture on the card that WeChat shows for a shared page. */
  cardPicture?: string;
  /** The mini program that WeChat friends open instead of the page. */
  miniProgram?: MiniProgramTarget & { picture?: string };
  withoutWeChat?: boolean;
}

export type ShareWay = WeChatPlace | "copy" | "save" | "others";

/** Returns the ways to share. `withoutWeChat` also excludes "others", because the phone's share sheet lists WeChat. */
export function waysToShare({ url, withoutWeChat }: ShareOffer): ShareWay[] {
  const own = url ? "copy" : "save";
  return withoutWeChat ? [own] : ["friend", "moments", own, "others"];
}

/** Returns the card to share in WeChat. Mini programs can only be shared with friends, not in Moments. */
export function weChatCard(place: WeChatPlace, offer: ShareOffer): WeChatCard {
  const { title, text, url, imageUrl, cardPicture, miniProgram } = offer;
  if (place === "friend" && miniProgram) {
    const { picture, ...target } = miniProgram;
    return { kind: "miniProgram", title, text, target, url, picture };
  }
  if (url) return { kind: "page", title, text, url, picture: cardPicture };
  return { kind: "picture", title, text, picture: imageUrl ?? "" };
}
