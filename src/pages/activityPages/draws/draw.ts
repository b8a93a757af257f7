import { recordsOf, type ServerList } from "@/apis/serverList";
import type { ApiResponse } from "@/apis/types";
import { useRecord } from "@/common/loading";
import { newRows } from "@/common/newRows";
import { useSubmit } from "@/common/submit";
import { showFailure } from "@/common/showFailure";
import { toast } from "@/common/utils";
import { withLoadingMask, pause } from "@/kit";

const LONGEST_WAIT = 2000;

/** The engineer's draws in a campaign, as the servers know them. */
interface DrawState<Win> {
  left: number;
  /** Undefined if the list of wins could not be loaded. */
  wins?: Win[];
}

/**
 * Returns the engineer's wins, or undefined if the list is slow or fails. A draw doesn't wait longer for it: the list
 * only shows whether a draw has arrived whose answer was lost.
 */
export const loadWins = <Win extends object>(list: Promise<ApiResponse<ServerList<Win>>>) =>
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
  /** Shows what was won. After a lost answer it gets the record of the win instead. */
  show(won: Answer | Win): unknown;
  /** Returns whether the engineer may draw at all. Checked before the number of draws left. */
  mayDraw?(known: Known): boolean;
  loading?: string;
  noneLeft?: string;
}

/** Makes one draw at a time, from the tap until the result has been shown. Only the servers decide the result. */
export function useDraw<Answer, Win, Known extends DrawState<Win>>({
  load,
  send,
  show,
  mayDraw = () => true,
  loading = "抽奖中",
  noneLeft = "暂无抽奖机会",
}: DrawOptions<Answer, Win, Known>) {
  const drawState = useRecord(load);
  const { record, failure, isLoading, reload } = drawState;
  let found: Win | undefined;

  /**
   * Reloads the number of draws and the wins if they may be outdated: they could refuse a draw that the engineer has,
   * or show an earlier win as new. Resolves with false if that fails.
   */
  async function ensureCurrent(): Promise<boolean> {
    if (record.value && !failure.value && !isLoading.value) return true;
    if (await withLoadingMask(loading, reload)) return true;
    if (failure.value) showFailure(failure.value);
    return false;
  }

  const { busy, submit } = useSubmit({
    loading,
    async before() {
      if (!(await ensureCurrent()) || !record.value || !mayDraw(record.value)) return false;
      if (record.value.left > 0) return true;
      toast(noneLeft);
      return false;
    },
    known: async () => record.value,
    send,
    async wasReceived(before) {
      if (!before) return undefined;
      // Without the current record, nobody knows whether the draw was made. Fail, so that the next tap checks again.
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

  // Drops the click event, which `submit` would take for something to send.
  return { drawState, busy, draw: () => submit() };
}
