const reported = new WeakSet<object>();
let reportedText: unknown;

/** Remembers that the pipeline has dealt with this failure, and hands it back to be thrown. */
export function asReported<Reason>(reason: Reason): Reason {
  if (typeof reason === "object" && reason !== null) reported.add(reason);
  else reportedText = reason;
  return reason;
}

/** True for a failed request that the pipeline has already shown and reported as far as it should be. */
export function isReportedFailure(reason: unknown): boolean {
  if (typeof reason === "object" && reason !== null) return reported.has(reason);
  return reason !== undefined && reason === reportedText;
}
