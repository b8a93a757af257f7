import type { DispatchResult } from "@/apis/catalogue";

interface Result {
  isDone: boolean;
  /** What the engineer or a colleague must still do on the partner platform; undefined if nothing. */
  text?: string;
}

/**
 * Returns the result of a booking or an assignment, which must also reach the partner platform. `isDone` is the result
 * on our own servers.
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
