import { failureText, isAnswerToRepeat, wasRefused } from "@/apis/failureText";
import type { ApiResponse, RequestFailure } from "@/apis/types";
import {
  withLoadingMask,
  messages,
  phone,
  reportProgramError,
  showAgain,
  showModal,
  useBusy,
  useIsCurrentPage,
  useOnceCurrent,
} from "@/kit";
import { showFailure } from "./showFailure";
import { serverNow } from "./utils/clock";
import { toast } from "./utils/messages";
import { hasSameJson } from "./utils/records";

type Maybe<Value> = Value | Promise<Value>;

/** One attempt to send a step, with the arguments that it had at the tap. */
export interface Attempt<Args extends unknown[] = unknown[], Known = unknown> {
  args: Args;
  known?: Known;
  /** When the attempt was sent, in ms by the servers' clock. */
  at?: number;
}

/**
 * Stores an attempt on the phone until its result is known, so that it survives an app restart and other open pages know
 * of it.
 */
export interface Journal<Args extends unknown[], Known> {
  /** Resolves with the attempt whose result is unknown, if there is one. */
  read(): Promise<Attempt<Args, Known> | undefined>;
  write(attempt?: Attempt<Args, Known>): Maybe<unknown>;
}

export interface Step<Args extends unknown[], Answer, Known = undefined> {
  /**
   * Asks or checks something before the step is sent, such as for a confirmation. The step is sent only if this returns
   * true. `& {}` keeps TypeScript from reading the types of the arguments here: `send` decides them.
   */
  before?(...args: Args & {}): Maybe<boolean | undefined>;
  /**
   * Sends the step with the arguments of the tap. Never read the fields of the page here: they may have changed since.
   */
  send(...args: Args): Promise<Answer>;
  /**
   * For steps that move money: nothing is sent if `known` fails for any reason, nor while a slow server may still take
   * an earlier attempt.
   */
  needsKnown?: boolean;
  /**
   * For a step that names a wanted state, such as a new password: asks the servers after a lost answer whether that state
   * is in place. It doesn't matter who has brought it about. Returns undefined if the servers can't tell. Leave out both
   * this and `wasReceived` only where a repeat does no harm: the step is then sent once more automatically.
   */
  isInPlace?(...given: [...args: Args]): Promise<boolean | undefined>;
  /**
   * Reads what the servers have before each attempt, such as the ids of all payments; never undefined. Without a
   * connection nothing is sent, because its result could not be checked.
   */
  known?(...args: Args): Promise<Known>;
  /**
   * For a step that creates a record, submits a form or decides something: asks the servers after a lost answer whether
   * exactly this submission has arrived. Compare something that only this submission leaves, such as a record that is not
   * in `known`: an equal record may have existed before, and somebody else may have brought about the same state. Returns
   * undefined if the servers can't tell.
   */
  wasReceived?(...given: [...args: Args, known: Known]): Promise<boolean | undefined>;
  /** Where the engineer can check the result when the servers cannot tell, such as "提现记录". */
  whereToLook?: string;
  /** Text of the loading mask; false for a step during which the engineer may go on. */
  loading?: string | false;
  /**
   * Message for a success. Shown if there is no `next`, or if the engineer has left the page. Without this, only
   * engineers who have left see a general message. Empty for a step that only asks something, such as for a payment
   * code.
   */
  done?: string | ((...args: Args) => string);
  /**
   * The page shows each success itself: no dialog says that an earlier attempt has turned out to have arrived, nor that
   * what was changed since has not been sent.
   */
  showsSuccess?: boolean;
  /**
   * For forms: runs first when a submission has arrived. Returns whether the form stays open, because it contains changes
   * that have not been sent yet.
   */
  arrived?(...args: Args): boolean;
  /** Updates what other pages show, wherever the engineer is. `answer` is undefined if it was lost. */
  after?(answer: Answer | undefined, ...args: Args): unknown;
  /**
   * Continues on this page, without a message. If another page is open above it, that happens when the engineer returns.
   */
  next?(answer: Answer | undefined, ...args: Args): unknown;
  /** Like `next`, after the server's message or `done` has been shown. */
  leave?(answer: Answer | undefined, ...args: Args): unknown;
  /** Stores the attempt on the phone. Set this for steps that must not be sent again after an app restart. */
  journal?: Journal<Args, Known>;
}

/** Demands `known` of a step with `wasReceived`, which compares with it. */
export type WithKnown =
  { wasReceived?: undefined } | { known: (...args: never[]) => Promise<unknown>; isInPlace?: undefined };

const UNSURE = "网络异常，暂时无法确认是否提交成功，请稍后查看";
const RUNNING = "上次的提交可能仍在处理，请一分钟后再试";
const NOTHING_LEFT = "网络异常，内容还没有提交，请检查网络后重试";

/** A slow server may still finish an attempt for this long after its answer was lost. */
const LATE_MS = 60_000;

/** Returns whether a slow server may still finish an attempt. */
const mayStillArrive = ({ at = 0 }: Attempt) =>
  // `Math.abs`, because `at` is in the future if a phone that doesn't know the servers' time was set back since.
  Math.abs(serverNow().getTime() - at) < LATE_MS;

/** Thrown if the engineer wants to look for an earlier attempt instead of sending the step again. */
const WANTS_TO_LOOK = { isCancelled: true };

/** Returns a failure with a message to show, which does not count as a refusal by the servers. */
const failureSaying = (msg: string) => ({ msg });

const isNetworkFailure = (failure: unknown) =>
  Boolean((failure as Partial<RequestFailure> | undefined)?.isNetworkFailure);

/** Whether the connection broke. Time-outs do not count: the engineer has waited long enough by then. */
function isConnectionBroken(failure: unknown): boolean {
  const { errMsg = "" } = (failure ?? {}) as Partial<RequestFailure>;
  return isNetworkFailure(failure) && !/timeout/i.test(errMsg);
}

/** Returns the message for a success, which fits the mask's text: "保存成功" for "保存中". */
const successOf = (loading: string) => (/中$/.test(loading) ? loading.replace(/中$/, "成功") : "操作成功");

/**
 * Returns `submit` for a step that changes something on the servers. The step is sent once, however often the
 * engineer taps, and the message says what really happened: after a lost answer the servers are asked first. While
 * the result of an earlier attempt is unknown, also of one from before an app restart, nothing else is sent.
 */
export function useSubmit<Args extends unknown[], Answer, Known = undefined>(
  step: Step<Args, Answer, Known> & WithKnown,
) {
  type Try = Attempt<Args, Known>;
  interface Arrived {
    attempt: Try;
    answer?: Answer;
    /** What to say about an earlier attempt. */
    notice?: string;
  }
  type Outcome = "arrived" | "missing" | "running" | "unclear" | "unreachable";
  const { loading = "提交中" } = step;
  const isChecked = Boolean(step.isInPlace ?? step.wasReceived);
  const isCurrentPage = useIsCurrentPage();
  const onceCurrent = useOnceCurrent();
  let last: Try | undefined;
  /** Holds the last attempt until its result is known. Read it each time: another open page may have sent one. */
  const journal: Journal<Args, Known> = step.journal ?? {
    read: async () => last,
    write: (attempt) => void (last = attempt),
  };
  const findOpen = async () => (isChecked ? journal.read() : undefined);

  const underMask = <Value>(work: () => Promise<Value>, options?: { keepsTitle: boolean }) =>
    loading === false ? work() : withLoadingMask(loading, work, options);
  /** Runs queries that belong to the step. The engineer only reads what the step does. */
  const query = <Value>(work: () => Promise<Value>) => underMask(work, { keepsTitle: true });

  async function checkArrival({ args, known }: Try): Promise<boolean | undefined> {
    if (step.isInPlace) return step.isInPlace(...args);
    // Without the state before the attempt, nothing can be compared.
    return known === undefined ? undefined : step.wasReceived?.(...args, known);
  }

  async function outcomeOf(attempt: Try): Promise<Outcome> {
    try {
      const hasArrived = await checkArrival(attempt);
      if (hasArrived === undefined) return "unclear";
      if (hasArrived) return "arrived";
      return step.needsKnown && mayStillArrive(attempt) ? "running" : "missing";
    } catch (reason) {
      // Even if the servers refuse this question, that says nothing about the attempt, so its result stays unknown.
      reportProgramError(reason);
      // Usually the record is gone, for example because another engineer has the order now. The page must show that.
      if (wasRefused(reason)) showAgain();
      return "unreachable";
    }
  }

  async function confirmRepeat(): Promise<boolean> {
    const { confirm } = await showModal({
      title: "上次的提交结果无法确认",
      content: `上次提交时网络中断，内容可能已经提交成功。请先查看${step.whereToLook ?? "相关记录"}，确认没有成功再重新提交。`,
      cancelText: "先去查看",
      confirmText: "重新提交",
    });
    return confirm;
  }

  /** Reads the state before an attempt. Rejects if the servers can't be reached, so that nothing is sent. */
  async function readKnown(args: Args): Promise<Known | undefined> {
    try {
      return await query(async () => {
        // Phones also report no network in some that work. So let a question to the servers find out.
        if (step.isInPlace && !(await phone.network.type()).isConnected) await step.isInPlace(...args);
        return step.known?.(...args);
      });
    } catch (reason) {
      if (isNetworkFailure(reason)) throw failureSaying(NOTHING_LEFT);
      if (step.needsKnown) throw failureSaying(failureText(reason));
      reportProgramError(reason);
      return undefined;
    }
  }

  /** Finds out whether an earlier attempt has arrived. Rejects if nothing may be sent yet. */
  async function hasArrived(attempt: Try, args: Args): Promise<boolean> {
    // Whether another state is in place doesn't matter: only the last one that the engineer has asked for counts.
    const isReplaced = step.isInPlace && !hasSameJson(attempt.args, args);
    const outcome = isReplaced ? "missing" : await query(() => outcomeOf(attempt));
    if (outcome === "arrived") return true;
    if (outcome === "unreachable") throw failureSaying(UNSURE);
    if (outcome === "running") throw failureSaying(RUNNING);
    if (outcome === "unclear" && !(await confirmRepeat())) throw WANTS_TO_LOOK;
    await journal.write();
    return false;
  }

  /** Sends a new attempt. Resolves with it once it has arrived, and with the answer unless that was lost. */
  async function sendNew(args: Args): Promise<Arrived> {
    const known = await readKnown(args);
    const attempt: Try = { args, at: serverNow().getTime(), ...(known !== undefined && { known }) };
    await journal.write(attempt);
    try {
      return { attempt, answer: await step.send(...args) };
    } catch (failure) {
      if (wasRefused(failure) && !isAnswerToRepeat(failure)) {
        await journal.write();
        throw failure;
      }
      if (!isChecked) {
        if (isConnectionBroken(failure)) return { attempt, answer: await step.send(...args) };
        throw failure;
      }
      const outcome = await query(() => outcomeOf(attempt));
      if (outcome === "arrived") return { attempt };
      // Show the state on the servers: only the engineer can tell from it whether the step has arrived.
      if (outcome === "unclear") showAgain();
      // The journal still holds the attempt: a slow server may take it later, so the next tap asks again.
      throw outcome === "missing" || outcome === "running" ? failure : failureSaying(UNSURE);
    }
  }

  /** Continues after a success. Resolves with whether everything that the engineer has entered has been sent. */
  async function finish({ attempt, answer, notice }: Arrived): Promise<boolean> {
    const { args } = attempt;
    const own = typeof step.done === "function" ? step.done(...args) : step.done;
    const { next, leave } = step;
    // Run `arrived` first: it deletes the draft, which must not reappear if the app is closed now.
    const hasChanges = step.arrived?.(...args);
    void step.after?.(answer, ...args);
    await journal.write();
    if (hasChanges) {
      await showModal({ content: "上次的提交已经成功，之后修改的内容还没有提交", showCancel: false });
      showAgain();
      return false;
    }
    // The engineer has gone back meanwhile, to a page that was loaded before the change: reload it.
    if (!isCurrentPage() && loading !== false) showAgain();
    if (notice && !step.showsSuccess) await showModal({ content: notice, showCancel: false });
    if (!next || !isCurrentPage()) {
      const message = (leave && (answer as Partial<ApiResponse> | undefined)?.msg) || own;
      if (message) toast(message);
      // Engineers who have left the page must learn that it worked. `after` may have said so already.
      else if (own === undefined && !isCurrentPage() && loading !== false)
        setTimeout(() => messages.toast || toast(successOf(loading)));
    }
    const goOn = async () => (next ?? leave)?.(answer, ...args);
    if (isCurrentPage()) await goOn();
    else
      onceCurrent(async () => {
        // A tap must not send the step again while the page continues.
        busy.value = true;
        await goOn().finally(() => (busy.value = false));
      });
    return true;
  }

  let clearing: Promise<boolean | undefined> | undefined;

  async function clearUpOnce(): Promise<boolean | undefined> {
    const attempt = await findOpen();
    if (!attempt) return false;
    const outcome = await outcomeOf(attempt);
    if (outcome === "arrived") {
      await finish({ attempt, notice: "上次的提交已经成功" });
    }
    if (outcome === "missing" && !mayStillArrive(attempt)) await journal.write();
    return outcome === "arrived" || (outcome === "missing" ? false : undefined);
  }

  /**
   * Asks what became of the last attempt, also of one from before an app restart, without sending anything. Resolves
   * with whether it has arrived, also false if there was none, and undefined if that is not known yet.
   */
  const clearUp = () => (clearing ??= clearUpOnce().finally(() => (clearing = undefined)));
  if (step.journal) clearUp().catch(reportProgramError);

  /** Sends the step. Resolves with whether it has arrived. */
  const { busy, run } = useBusy(async (...given: Args): Promise<boolean> => {
    // Drop the click event, which a template passes if it names only the function.
    const args = given.filter((arg) => !(arg instanceof Event)) as Args;
    let arrived: Arrived;
    try {
      // The engineer has just read that the attempt from before an app restart has arrived.
      if (clearing && (await underMask(async () => clearing))) return true;
      const attempt = await findOpen();
      if (attempt && (await underMask(() => hasArrived(attempt, args)))) {
        const isOther = !step.arrived && !hasSameJson(attempt.args, args);
        const notice = isOther ? "刚才的提交已经成功，之后修改的内容没有提交" : "";
        arrived = { attempt, notice };
      } else {
        if (step.before && !(await step.before(...args))) return false;
        arrived = await underMask(() => sendNew(args));
      }
    } catch (failure) {
      if (failure !== WANTS_TO_LOOK) showFailure(failure);
      // Usually somebody else has changed the record, so reload it.
      if (failure === WANTS_TO_LOOK || wasRefused(failure)) showAgain();
      return false;
    }
    return finish(arrived);
  });

  return { busy, submit: run, clearUp };
}
