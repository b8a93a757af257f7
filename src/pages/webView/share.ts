import { callShareApi, mixinShare } from "@/config/share";
import type { PageRecord } from "@/kit";
import { $store } from "@/store";
import { textOf, type Act } from "./protocol";

/** Returns the action by which a web page offers something to share. */
export function useShare(): Act {
  const { shareInfo, share } = mixinShare();

  return ({ shareData }, { isPlatform }) => {
    const shared = shareData as PageRecord;
    const mayCallServers = isPlatform && $store.state.platformType === "app";
    const report = () => callShareApi(textOf(shared.shareApiName), textOf(shared.shareApiParams));
    // Set every field, so that nothing of an earlier share is left, especially not its report to the
    // servers.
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
