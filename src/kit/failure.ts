/**
 * The error that the kit's functions reject with. Its text is "call:fail reason"; retry rules, analytics and pages
 * search that text.
 */
export class Failure extends Error {
  readonly errMsg: string;
  /** The HTTP status; -1 if the server did not answer. Undefined for other failures, such as those of the phone. */
  readonly statusCode?: number;
  readonly errorCode?: string | number;

  constructor(errMsg: string, more: { statusCode?: number; errorCode?: string | number } = {}) {
    super(errMsg);
    this.errMsg = errMsg;
    if (more.statusCode !== undefined) this.statusCode = more.statusCode;
    if (more.errorCode !== undefined) this.errorCode = more.errorCode;
  }
}

/**
 * `errMsg` when code that is loaded later, such as a dialog, cannot be loaded. Counts as cancelled, so that no other
 * message covers the question whether to reload the app.
 */
export const CODE_LOST = "loadCode:fail cancel";

export const cancelled = (call: string) => new Failure(`${call}:fail cancel`);
export const refused = (call: string) => new Failure(`${call}:fail Permission denied`);
export const notAvailable = (call: string) => new Failure(`${call}:fail not available`);

/** Returns whether this phone or build lacks what a call needs: an app, a plug-in or a function of the phone. */
export const isNotAvailable = (failure: unknown) => /:fail not available/.test(messageOf(failure));
/** Returns whether the engineer or the phone's settings denied a permission. */
export const isRefused = (failure: unknown) => /:fail Permission denied/.test(messageOf(failure));
export const isCancelled = (failure: unknown) => /:fail cancel/.test(messageOf(failure));

export function messageOf(failure: unknown): string {
  if (typeof failure === "string") return failure;
  if (typeof failure !== "object" || failure === null) return "";
  const { errMsg, message } = failure as { errMsg?: unknown; message?: unknown };
  return String(errMsg ?? message ?? "");
}

/** Returns whether this is a bug in the app, and not a `Failure` of the servers or the phone. */
export const isProgramError = (reason: unknown): reason is Error =>
  reason instanceof Error && !(reason instanceof Failure);

/** Reports bugs and ignores other failures. Use it in a `catch` that would otherwise hide both. */
export function reportProgramError(reason: unknown) {
  if (isProgramError(reason)) reportError(reason);
}
