import { callShareApi, mixinShare, type ShareInfo } from "@/config/share";
import { $store } from "@/store";
import type { Handlers } from "./protocol";

type ShareData = Omit<ShareInfo, "callback"> & { shareApiName?: string; shareApiParams?: string };

/** Lets a web page offer something to share. */
export function useShareMessage(): Handlers {
  const { shareInfo, setShareFun } = mixinShare();

  return {
    share({ shareData }, { isPlatform }) {
      const { shareApiName, shareApiParams, ...shared } = shareData as ShareData;
      const mayCallServers = isPlatform && $store.state.platformType === "app";
      // Every field is set anew: nothing of an earlier share may go along, least of all its call.
      Object.assign(shareInfo, {
        url: shared.url,
        title: shared.title,
        desc: shared.desc,
        smallRoutineUrl: shared.smallRoutineUrl,
        imageUrl: shared.imageUrl,
        wxImageUrl: shared.wxImageUrl,
        appShareType: shared.appShareType,
        appShareImageUrl: shared.appShareImageUrl,
        hideAppWxFriendAndTimeLine: shared.hideAppWxFriendAndTimeLine,
        callback: mayCallServers ? () => callShareApi(shareApiName, shareApiParams) : undefined,
      });
      void setShareFun();
    },
  };
}
