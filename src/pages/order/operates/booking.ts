import type { AppointBody, DispatchResult } from "@/apis/catalogue";
import { partnerResult } from "../partnerPlatform";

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
  const engineer = { name: engineerName, mobile: engineerMobile };
  const { isDone, text } = partnerResult(appointResult, { zaduzAssignResult, assignSelf }, engineer);
  return { isBooked: isDone, ...(text && { notice: { title: isDone ? "预约成功" : "预约失败", text } }) };
}
