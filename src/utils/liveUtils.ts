import { $apis } from "@/apis";
import type { NumberLike } from "@/apis/types";
import { enterMiniProgram, formateDate, joinLiveRoom, toast } from "@/common/utils";
import { $store } from "@/store";

/**
 * Returns the button text of a live room, or an empty text if it has no button. Status 101 is on air, 102 not started,
 * 103 over.
 */
export function handleLiveBtnName(liveStatus: NumberLike, subscribed: unknown, hasReplay: unknown): string {
  if (Number(liveStatus) === 101) return "观看";
  if (Number(liveStatus) === 102) return Number(subscribed) ? "取消提醒" : "开播提醒";
  return Number(liveStatus) === 103 && hasReplay ? "观看回放" : "";
}

/** Returns "今日20:00" for a time today, and any other time unchanged. */
export function handleLiveDate(time: string): string {
  const [day, ...clock] = time.split(" ");
  return day === formateDate() ? `今日${clock.join(" ")}` : time;
}

/** Runs the button with the text `btnName`: opens the live room or the list of reminders, both in the mini program. */
export function handleLiveBtnOpt({ btnName, roomid }: { btnName?: string; roomid: NumberLike }): void {
  if ($store.state.platformType === "normalBrowser") return toast("h5无法操作");
  if (btnName === "观看" || btnName === "观看回放") joinLiveRoom(roomid);
  if (btnName === "取消提醒" || btnName === "开播提醒") {
    void enterMiniProgram("pages/live/liveList?type=new");
  }
}

/** Adds or cancels the reminder for a live room. Resolves with true once the servers have accepted it. */
export async function liveOnSubscribe(roomid: NumberLike, is_subscribe: boolean): Promise<true> {
  await $apis.subscribeLiveApi({ roomid, opt: is_subscribe ? "add" : "cancel" });
  return true;
}
