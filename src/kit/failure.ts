/** What the kit's calls reject with: "what:fail reason". Retry rules, analytics and pages look into the text. */
export class Failure extends Error {
  readonly errMsg: string;
  /** -1 when no answer came. */
  readonly statusCode?: number;
  readonly errorCode?: string | number;

  constructor(errMsg: string, more: { statusCode?: number; errorCode?: string | number } = {}) {
    super(errMsg);
    this.errMsg = errMsg;
    if (more.statusCode !== undefined) this.statusCode = more.statusCode;
    if (more.errorCode !== undefined) this.errorCode = more.errorCode;
  }
}

export const cancelled = (call: string) => new Failure(`${call}:fail cancel`);
export const refused = (call: string) => new Failure(`${call}:fail Permission denied`);
export const notAvailable = (call: string) => new Failure(`${call}:fail not available`);

/** Nobody here can do it: no such app, no plug-in, no such ability. */
export const isNotAvailable = (failure: unknown) => /:fail not available/.test(messageOf(failure));
/** The user, or the phone's settings, withheld the right. */
export const isRefused = (failure: unknown) => /:fail Permission denied/.test(messageOf(failure));
export const isCancelled = (failure: unknown) => /:fail cancel/.test(messageOf(failure));

export function messageOf(failure: unknown): string {
  if (typeof failure === "string") return failure;
  if (typeof failure !== "object" || failure === null) return "";
  const { errMsg, message } = failure as { errMsg?: unknown; message?: unknown };
  return String(errMsg ?? message ?? "");
}

/** An error of our own making: neither the servers nor the phone refuse or fail with such a one. */
export const isProgramError = (reason: unknown): reason is Error =>
  reason instanceof Error && !(reason instanceof Failure);

/** For whoever catches failures and goes on: a program error must still be heard of. */
export function reportProgramError(reason: unknown) {
  if (isProgramError(reason)) reportError(reason);
}
