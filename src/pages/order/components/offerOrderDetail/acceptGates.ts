import type { HallOrderAnswer } from "@/apis/catalogue/hall";
import type { EngineerLimits, OrderTakingLimit, UserInfo } from "@/apis/records/user";

/** What can prevent an engineer from taking an order, in the order in which it is checked. */
export type AcceptGate =
  | "identity"
  | "exam"
  | "depositLevel"
  | "partsHint"
  | "limits"
  | "topRiskCity"
  | "faceCheck"
  | "confirmations";

export interface Applicant {
  user?: Partial<UserInfo>;
  answer: HallOrderAnswer;
  /** Whether the engineer has read the hint about parts. Like `hasPassedFaceCheck`, it stays true on this page. */
  hasReadPartsHint: boolean;
  hasPassedFaceCheck: boolean;
}

/**
 * Requests to the servers. Each is sent only if no earlier gate stops the engineer. If one fails, the order can't be taken:
 * the servers don't check again whether the engineer has a limit or has confirmed a notice, for example about a fine.
 */
interface GateQuestions {
  /** Loads the engineer's record again. */
  user(): Promise<Applicant["user"]>;
  /** Loads the engineer's limits. */
  limits(): Promise<EngineerLimits>;
  /** Loads the notices that the engineer must confirm, and returns how many there are. */
  confirmations(): Promise<number>;
}

const isRunning = (limit?: OrderTakingLimit) => Number(limit?.time) > 0;

/** The servers send the text "0" for engineers whose identity must still be checked. */
const isUnchecked = (user: Applicant["user"]) => user?.idAuth === "0";

/** Returns the first gate that stops the engineer, or undefined if the order may be taken. Rejects if a request fails. */
export async function findClosedGate(
  { user, answer, hasReadPartsHint, hasPassedFaceCheck }: Applicant,
  ask: GateQuestions,
): Promise<AcceptGate | undefined> {
  const { orderDetail: order } = answer;
  // The check may have been passed since the app started, so look again before anybody is stopped.
  if (isUnchecked(user) && isUnchecked(await ask.user())) return "identity";
  if (answer.needTakeAcceptOrderExam) return "exam";
  if (order.needUpgradeDepositLevel) return "depositLevel";
  if (order.jzPartsBuyHint && !hasReadPartsHint) return "partsHint";

  if (!hasPassedFaceCheck) {
    const limits = await ask.limits();
    if ([limits.accept, limits.grab, limits.topCityAccept].some(isRunning)) return "limits";
    if (limits.topRiskCityCanApply === 0) return "topRiskCity";
    if (limits.needAlipayEbppVerify) return "faceCheck";
  }
  return (await ask.confirmations()) ? "confirmations" : undefined;
}
