import { wasRefused } from "@/apis/failureText";
import type { RequestFailure } from "@/apis/types";
import { hideLoading, reportProgramError, showLoading, useBusy, useIsOnTop } from "@/kit";
import { tellFailure } from "./tellFailure";
import { toast } from "./utils/messages";

type Maybe<Value> = Value | Promise<Value>;

interface Step<Args extends unknown[], Answer> {
  /** Asked first: only a true answer lets the step go out. */
  before?(...args: Args): Maybe<boolean | undefined>;
  send(...args: Args): Promise<Answer>;
  /**
   * Without an answer the server may have acted all the same, and sent again the step would be taken twice.
   * Asks the server whether it was (nothing: that cannot be learned now); leave it out only where a repeat does no
   * harm: then the step goes out once more by itself.
   */
  hasHappened?(...args: Args): Promise<boolean | undefined>;
  /** Words on the mask that takes all taps meanwhile. */
  loading?: string;
  /** Said in place of `next`: where there is none, or when the engineer has left the page. */
  done?: string | ((...args: Args) => string);
  /** Brings up to date what other pages show, wherever the engineer is. No answer: it was only learned afterwards. */
  after?(answer: Answer | undefined, ...args: Args): unknown;
  /** Goes on from this page, if it is still in sight. */
  next?(answer: Answer | undefined, ...args: Args): unknown;
}

/** A time-out has made the engineer wait long enough. */
function isLineBroken(failure: unknown): boolean {
  const { isNetworkFailure, errMsg = "" } = (failure ?? {}) as Partial<RequestFailure>;
  return Boolean(isNetworkFailure) && !/timeout/i.test(errMsg);
}

const UNSURE = "网络异常，暂时无法确认是否提交成功，请稍后查看";

/**
 * A step that changes something on the servers. It goes out once, however often it is tapped, and the engineer
 * hears what has really become of it: after a lost answer the server is asked before anything is said.
 */
export function useSubmit<Args extends unknown[], Answer>(step: Step<Args, Answer>) {
  const isOnTop = useIsOnTop();
  /** An earlier try got no answer, so it may have been taken. */
  let mayHaveHappened = false;

  async function learnWhetherItHappened(args: Args): Promise<boolean> {
    const happened = await step.hasHappened?.(...args).catch((reason) => {
      if (wasRefused(reason)) throw reason;
      reportProgramError(reason);
    });
    if (happened === undefined) throw { success: false, msg: UNSURE };
    return happened;
  }

  async function take(...args: Args): Promise<Answer | undefined> {
    if (mayHaveHappened && (await learnWhetherItHappened(args))) return undefined;
    try {
      return await step.send(...args);
    } catch (failure) {
      if (wasRefused(failure)) throw failure;
      // The failed request has taken the mask away.
      if (step.loading && isOnTop()) showLoading(step.loading);
      if (!step.hasHappened) {
        if (isLineBroken(failure)) return step.send(...args);
        throw failure;
      }
      mayHaveHappened = true;
      if (!(await learnWhetherItHappened(args))) throw failure;
      return undefined;
    }
  }

  /** Resolves with whether the step has been taken. */
  const { busy, run } = useBusy(async (...args: Args): Promise<boolean> => {
    let answer: Answer | undefined;
    try {
      if (step.before && !(await step.before(...args))) return false;
      if (step.loading) showLoading(step.loading);
      answer = await take(...args);
      mayHaveHappened = false;
    } catch (failure) {
      tellFailure(failure);
      return false;
    } finally {
      if (step.loading) hideLoading();
    }
    const words = typeof step.done === "function" ? step.done(...args) : step.done;
    void step.after?.(answer, ...args);
    if (step.next && isOnTop()) await step.next(answer, ...args);
    else if (words) toast(words);
    return true;
  });
  return { busy, submit: run };
}
