import type { MiniProgramTarget, ShareRecord, WeChatCard, WeChatPlace } from "../phone";

export interface ShareOffer extends ShareRecord {
  /** Stands on the card that WeChat shows of a page. */
  cardPicture?: string;
  /** Friends in WeChat open it instead of the page. */
  miniProgram?: MiniProgramTarget & { picture?: string };
  withoutWeChat?: boolean;
}

export type ShareWay = WeChatPlace | "copy" | "save" | "others";

/** The phone's own list of apps holds WeChat too. */
export function waysToShare({ url, withoutWeChat }: ShareOffer): ShareWay[] {
  const own = url ? "copy" : "save";
  return withoutWeChat ? [own] : ["friend", "moments", own, "others"];
}

/** Moments know no mini programs. */
export function weChatCard(place: WeChatPlace, offer: ShareOffer): WeChatCard {
  const { title, text, url, imageUrl, cardPicture, miniProgram } = offer;
  if (place === "friend" && miniProgram) {
    const { picture, ...target } = miniProgram;
    return { kind: "miniProgram", title, text, target, url, picture };
  }
  if (url) return { kind: "page", title, text, url, picture: cardPicture };
  return { kind: "picture", title, text, picture: imageUrl ?? "" };
}
