import type { DispatchResult } from "@/apis/catalogue";

interface Result {
  isDone: boolean;
  /** What the engineer or a colleague must still do on the partner platform; undefined if nothing. */
  text?: string;
}

/**
 * Returns whether a booking or an assignment succeeded, with a hint if the engineer must still register with the
 * partner platform. `isDone` is the answer of our own servers.
 */
export function partnerResult(
  isDone: unknown,
  { zaduzAssignResult, assignSelf }: Pick<Partial<DispatchResult>, "zaduzAssignResult" | "assignSelf">,
  { name, mobile }: { name?: string; mobile?: string },
): Result {
  if (!isDone)
    return { isDone: false, text: !zaduzAssignResult && assignSelf ? "请先注册ziv(新版)账号。" : undefined };
  if (zaduzAssignResult) return { isDone: true };
  return { isDone: true, text: `请先告知${name}(${mobile})注册ziv(新版)，否则将无法核销。` };
}
