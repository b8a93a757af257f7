const reported = new WeakMap<object, "shown" | "unshown">();
let reportedText: unknown;

/**
 * Marks a failed request, so that it is not logged as a program error, and returns it. With "unshown", the engineer is
 * shown the refusal if no caller catches it.
 */
export function asReported<Reason>(reason: Reason, state: "shown" | "unshown" = "shown"): Reason {
  if (typeof reason === "object" && reason !== null) reported.set(reason, state);
  else reportedText = reason;
  return reason;
}

/** Returns whether a failure was marked by `asReported`. */
export function isReportedFailure(reason: unknown): boolean {
  if (typeof reason === "object" && reason !== null) return reported.has(reason);
  return reason !== undefined && reason === reportedText;
}

/** Returns whether a refusal still has to be shown, and marks it as shown: the next call returns false. */
export function claimUnshown(reason: unknown): boolean {
  if (typeof reason !== "object" || reason === null || reported.get(reason) !== "unshown") return false;
  reported.set(reason, "shown");
  return true;
}
