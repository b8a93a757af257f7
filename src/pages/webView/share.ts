import { callShareApi, mixinShare } from "@/config/share";
import type { PageRecord } from "@/kit";
import { $store } from "@/store";
import { textOf, type Act } from "./protocol";

/** Lets a web page offer something to share. */
export function useShare(): Act {
  const { shareInfo, share } = mixinShare();

  return ({ shareData }, { isPlatform }) => {
    const shared = shareData as PageRecord;
    const mayCallServers = isPlatform && $store.state.platformType === "app";
    const report = () => callShareApi(textOf(shared.shareApiName), textOf(shared.shareApiParams));
    // Every field is set anew: nothing of an earlier share may go along, least of all its call.
    Object.assign(shareInfo, {
      url: textOf(shared.url),
      title: textOf(shared.title),
      desc: textOf(shared.desc),
      smallRoutineUrl: textOf(shared.smallRoutineUrl),
      imageUrl: textOf(shared.imageUrl),
      wxImageUrl: textOf(shared.wxImageUrl),
      appShareType: Number(shared.appShareType),
      appShareImageUrl: textOf(shared.appShareImageUrl),
      hideAppWxFriendAndTimeLine: Boolean(shared.hideAppWxFriendAndTimeLine),
      callback: mayCallServers ? report : undefined,
    });
    void share();
  };
}
