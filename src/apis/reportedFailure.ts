const reported = new WeakMap<object, "told" | "untold">();
let reportedText: unknown;

/**
 * Remembers that the pipeline has reported this failure, and returns it to be thrown. "untold" is for refusals that the
 * engineer has to read if no caller catches them.
 */
export function asReported<Reason>(reason: Reason, state: "told" | "untold" = "told"): Reason {
  if (typeof reason === "object" && reason !== null) reported.set(reason, state);
  else reportedText = reason;
  return reason;
}

/** Whether the pipeline has already reported this failed request. */
export function isReportedFailure(reason: unknown): boolean {
  if (typeof reason === "object" && reason !== null) return reported.has(reason);
  return reason !== undefined && reason === reportedText;
}

/** Whether a refusal has not been shown yet; it answers so once. */
export function isUntold(reason: unknown): boolean {
  if (typeof reason !== "object" || reason === null || reported.get(reason) !== "untold") return false;
  reported.set(reason, "told");
  return true;
}
