import { wasRefused } from "@/apis/failureText";
import type { ApiResponse, RequestFailure } from "@/apis/types";
import { maskWhile, phone, reportProgramError, showModal, useBusy, useIsOnTop } from "@/kit";
import { tellFailure } from "./tellFailure";
import { toast } from "./utils/messages";

type Maybe<Value> = Value | Promise<Value>;

/** What went out once, as it was at the tap. */
export interface Attempt<Args extends unknown[] = unknown[], Known = unknown> {
  args: Args;
  known?: Known;
}

export interface Step<Args extends unknown[], Answer, Known = undefined> {
  /** Asked first: only a true answer lets the step go out. */
  before?(...args: Args): Maybe<boolean | undefined>;
  /** Sends what it is given, never what the page shows by then. */
  send(...args: Args): Promise<Answer>;
  /**
   * What the servers have before each try, where an equal record may already be there: the ids of all payments.
   * Nothing goes out while a broken line keeps it back: a lost answer could then never be cleared up.
   */
  known?(...args: Args): Promise<Known>;
  /**
   * Without an answer the server may have acted all the same, and sent again the step would be taken twice.
   * Asks the servers whether exactly this has arrived: a record equal to `args` that is not in `known` (undefined
   * where that could not be had). Nothing: that cannot be learned now. Leave it out only where a repeat does no harm:
   * then the step goes out once more by itself.
   */
  hasHappened?(...given: [...args: Args, known: Known | undefined]): Promise<boolean | undefined>;
  /** Words on the mask that takes all taps until the end; false for a step during which the engineer may go on. */
  loading?: string | false;
  /** Said in place of `next`: where there is none, or when the engineer has left the page. */
  done?: string | ((...args: Args) => string);
  /** Brings up to date what other pages show, wherever the engineer is. No answer: it was only learned afterwards. */
  after?(answer: Answer | undefined, ...args: Args): unknown;
  /** Goes on from this page, if it is still in sight. */
  next?(answer: Answer | undefined, ...args: Args): unknown;
  /** Like `next`, after the server's own word or `done` has been said. */
  leave?(answer: Answer | undefined, ...args: Args): unknown;
  /** Told what is on its way before each try, and nothing once its end is known. */
  onTheWay?(attempt?: Attempt<Args, Known>): Maybe<unknown>;
}

const UNSURE = "网络异常，暂时无法确认是否提交成功，请稍后查看";
const NOTHING_LEFT = "当前没有网络，内容还没有提交，请联网后重试";

const isNetworkFailure = (failure: unknown) =>
  Boolean((failure as Partial<RequestFailure> | undefined)?.isNetworkFailure);

const isConnected = async () => (await phone.network.type()).isConnected;

/** A time-out has made the engineer wait long enough. */
function isLineBroken(failure: unknown): boolean {
  const { errMsg = "" } = (failure ?? {}) as Partial<RequestFailure>;
  return isNetworkFailure(failure) && !/timeout/i.test(errMsg);
}

const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

/**
 * A step that changes something on the servers. It goes out once, however often it is tapped, and the engineer
 * hears what has really become of it: after a lost answer the server is asked before anything is said.
 */
export function useSubmit<Args extends unknown[], Answer, Known = undefined>(
  step: Step<Args, Answer, Known>,
) {
  type Try = Attempt<Args, Known>;
  const { loading = "提交中" } = step;
  const isOnTop = useIsOnTop();
  /** A try that got no answer, so it may have been taken. */
  let unsure: Try | undefined;

  async function hasArrived({ args, known }: Try): Promise<boolean> {
    let isAnswered = true;
    const happened = await step.hasHappened?.(...args, known).catch((reason) => {
      if (wasRefused(reason)) throw reason;
      reportProgramError(reason);
      isAnswered = false;
    });
    if (happened !== undefined) return happened;
    // Nobody can tell any more what was there before.
    const isForGood = isAnswered && Boolean(step.known) && known === undefined;
    throw { success: false, msg: UNSURE, isForGood };
  }

  /** Resolves with what was taken, which may be an earlier try. */
  async function take(args: Args): Promise<{ attempt: Try; answer?: Answer }> {
    if (unsure) {
      const earlier = unsure;
      const arrived = await hasArrived(earlier);
      unsure = undefined;
      if (arrived) return { attempt: earlier };
    }
    const wasConnected = isConnected();
    const known = await step.known?.(...args).catch(async (reason) => {
      if (isNetworkFailure(reason))
        throw (await isConnected()) ? reason : { success: false, msg: NOTHING_LEFT };
      reportProgramError(reason);
    });
    const attempt: Try = { args, ...(known !== undefined && { known: known as Known }) };
    await step.onTheWay?.(attempt);
    try {
      return { attempt, answer: await step.send(...args) };
    } catch (failure) {
      if (wasRefused(failure)) throw failure;
      if (isLineBroken(failure) && !(await wasConnected) && !(await isConnected())) {
        throw { success: false, msg: NOTHING_LEFT };
      }
      if (!step.hasHappened) {
        if (isLineBroken(failure)) return { attempt, answer: await step.send(...args) };
        throw failure;
      }
      unsure = attempt;
      if (!(await hasArrived(attempt))) {
        unsure = undefined;
        throw failure;
      }
      unsure = undefined;
      return { attempt };
    }
  }

  async function finish({ args }: Try, answer?: Answer, notice = "") {
    const own = typeof step.done === "function" ? step.done(...args) : step.done;
    const { next, leave } = step;
    // First of all: a form that was handed in must not come back if the app ends now.
    void step.after?.(answer, ...args);
    if (notice) await showModal({ content: notice, showCancel: false });
    if (next && isOnTop()) return next(answer, ...args);
    const words = (leave && (answer as Partial<ApiResponse> | undefined)?.msg) || own;
    if (words) toast(words);
    if (leave && isOnTop()) await leave(answer, ...args);
  }

  /** Resolves with whether the step has been taken. */
  const { busy, run } = useBusy(async (...given: Args): Promise<boolean> => {
    // A template that names the step alone hands over the tap itself.
    const args = given.filter((arg) => !(arg instanceof Event)) as Args;
    let taken: Awaited<ReturnType<typeof take>>;
    try {
      if (step.before && !(await step.before(...args))) return false;
      const work = () => take(args);
      taken = await (loading === false ? work() : maskWhile(loading, work));
    } catch (failure) {
      tellFailure(failure);
      return false;
    } finally {
      if (!unsure) await step.onTheWay?.();
    }
    const isOther = !isSame(taken.attempt.args, args);
    await finish(taken.attempt, taken.answer, isOther ? "刚才的提交已经成功，之后修改的内容没有提交" : "");
    return true;
  });

  /** Clears up what became of a try that the app's end has cut off; resolves with whether it arrived, if that is known. */
  async function resume(attempt: Try): Promise<boolean | undefined> {
    let arrived: boolean;
    try {
      arrived = await hasArrived(attempt);
    } catch (reason) {
      // The next tap asks again before anything goes out. Where no answer can come, it would bar the page for ever.
      if ((reason as { isForGood?: boolean }).isForGood) await step.onTheWay?.();
      else unsure = attempt;
      return undefined;
    }
    await step.onTheWay?.();
    if (arrived) await finish(attempt, undefined, "上次的提交已经成功");
    return arrived;
  }
  return { busy, submit: run, resume };
}
