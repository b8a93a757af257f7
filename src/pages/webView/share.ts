import { callShareApi, mixinShare } from "@/config/share";
import { askForWebPage, Failure, type PageRecord } from "@/kit";
import { $store } from "@/store";
import { textOf, type Act } from "./protocol";

/** Returns the action by which a web page offers something to share. */
export function useShare(): Act {
  const { shareInfo, share } = mixinShare();

  function fill(shared: PageRecord, isPlatform: boolean) {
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
  }

  return ({ shareData }, { isPlatform, isInFront }) => {
    const offer = () => {
      // Not a program error, which would be reported to the servers each time: a page can send this again and again.
      if (!shareData) throw new Failure("share:fail shareData is missing");
      fill(shareData as PageRecord, isPlatform);
      // Go on once the engineer has chosen where to share: the other app may never answer.
      return new Promise<boolean>((resolve) => void share(() => resolve(true)).then(resolve));
    };
    void askForWebPage(offer, { isInFront, isTrusted: isPlatform });
  };
}
