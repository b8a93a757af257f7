import type { AppointBody, DispatchResult } from "@/apis/catalogue";
import { partnerResult } from "../partnerPlatform";

export interface Outcome {
  isBooked: boolean;
  notice?: { title: string; text: string };
}

/**
 * Returns whether the visit is booked, with a notice if the engineer must still register with the partner platform.
 * Fields missing in the answer mean success.
 */
export function outcomeOf(
  answer: Partial<DispatchResult> | undefined,
  { engineerName, engineerMobile }: Pick<AppointBody, "engineerName" | "engineerMobile">,
): Outcome {
  const { appointResult = true, zaduzAssignResult = true, assignSelf } = answer ?? {};
  const engineer = { name: engineerName, mobile: engineerMobile };
  const { isDone, text } = partnerResult(appointResult, { zaduzAssignResult, assignSelf }, engineer);
  return { isBooked: isDone, ...(text && { notice: { title: isDone ? "预约成功" : "预约失败", text } }) };
}
