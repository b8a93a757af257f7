import { recordsOf, type ServerList } from "@/apis/serverList";
import type { ApiResponse } from "@/apis/types";
import { useRecord } from "@/common/loading";
import { newRows } from "@/common/newRows";
import { useSubmit } from "@/common/submit";
import { showFailure } from "@/common/showFailure";
import { toast } from "@/common/utils";
import { withLoadingMask, pause } from "@/kit";

const LONGEST_WAIT = 2000;

/** What the servers say of an engineer's draws in a campaign. */
interface Standing<Win> {
  left: number;
  /** Missing where they could not be had. */
  wins?: Win[];
}

/** The engineer's wins so far. Only a lost answer needs them, so a draw doesn't wait for a slow or failed list. */
export const winsIn = <Win extends object>(list: Promise<ApiResponse<ServerList<Win>>>) =>
  Promise.race([
    list.then(
      ({ data }) => recordsOf(data),
      () => undefined,
    ),
    pause(LONGEST_WAIT).then(() => undefined),
  ]);

interface DrawOptions<Answer, Win, Known> {
  load(): Promise<Known>;
  send(): Promise<ApiResponse<Answer>>;
  /** Shows what was won; after a lost answer that is the record of the win. */
  show(won: Answer | Win): unknown;
  /** Asked before it is looked whether he has a draw left. */
  mayDraw?(known: Known): boolean;
  loading?: string;
  noneLeft?: string;
}

/** One draw at a time, from the tap until its outcome has been shown. The servers alone decide what it brings. */
export function useDraw<Answer, Win, Known extends Standing<Win>>({
  load,
  send,
  show,
  mayDraw = () => true,
  loading = "抽奖中",
  noneLeft = "暂无抽奖机会",
}: DrawOptions<Answer, Win, Known>) {
  const standing = useRecord(load);
  const { record, failure, isLoading, reload } = standing;
  let found: Win | undefined;

  /** An old record would refuse a draw that he has, and pass an earlier win for a new one. */
  async function isSure(): Promise<boolean> {
    if (record.value && !failure.value && !isLoading.value) return true;
    if (await withLoadingMask(loading, reload)) return true;
    if (failure.value) showFailure(failure.value);
    return false;
  }

  const { busy, submit } = useSubmit({
    loading,
    async before() {
      if (!(await isSure()) || !record.value || !mayDraw(record.value)) return false;
      if (record.value.left > 0) return true;
      toast(noneLeft);
      return false;
    },
    known: async () => record.value,
    send,
    async wasReceived(before) {
      if (!before) return undefined;
      // Look again at the next tap: the draw may have been lost or made.
      if (!(await reload()) || !record.value) throw failure.value;
      const { wins } = record.value;
      [found] = before.wins && wins ? newRows(before.wins, wins) : [];
      return Boolean(found) || record.value.left < before.left;
    },
    after: reload,
    next(answer) {
      const won = answer ? answer.data : found;
      return won ? show(won) : toast("本次抽奖已完成，结果请在抽奖记录中查看");
    },
    done: "本次抽奖已完成，结果请在抽奖记录中查看",
  });

  // Without the tap's event, which would count as something that is sent.
  return { standing, busy, draw: () => submit() };
}
