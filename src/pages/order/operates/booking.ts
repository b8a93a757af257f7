import type { AppointBody, DispatchResult } from "@/apis/catalogue";

export interface Outcome {
  isBooked: boolean;
  /** What the engineer has to know. */
  notice?: { title: string; text: string };
}

/** What became of a booking, which has to reach the partner platform too. An answer that does not say so is a yes. */
export function outcomeOf(
  answer: Partial<DispatchResult> | undefined,
  { engineerName, engineerMobile }: Pick<AppointBody, "engineerName" | "engineerMobile">,
): Outcome {
  const { appointResult = true, zaduzAssignResult = true, assignSelf } = answer ?? {};
  if (appointResult && zaduzAssignResult) return { isBooked: true };
  if (appointResult) {
    const text = `请先告知${engineerName}(${engineerMobile})注册ziv(新版)，否则将无法核销。`;
    return { isBooked: true, notice: { title: "预约成功", text } };
  }
  if (zaduzAssignResult || !assignSelf) return { isBooked: false };
  return { isBooked: false, notice: { title: "预约失败", text: "请先注册ziv(新版)账号。" } };
}
