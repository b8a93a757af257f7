import type { HallOrderAnswer } from "@/apis/catalogue/hall";
import type { EngineerLimits, OrderTakingLimit, UserInfo } from "@/apis/records/user";

/** What may stand between an engineer and an order, in the order in which he meets it. */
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
  /** Both hold as long as the order's page is open. */
  hasReadPartsHint: boolean;
  hasShownFace: boolean;
}

/** Asked only when nothing before them stops him; a failure ends the attempt. */
interface GateQuestions {
  limits(): Promise<EngineerLimits>;
  /** Shows what he has to confirm, and tells how much it is. */
  confirmations(): Promise<number>;
}

const isRunning = (limit?: OrderTakingLimit) => Number(limit?.time) > 0;

/** The first gate that stops the engineer; none when the order may be taken. */
export async function findClosedGate(
  { user, answer, hasReadPartsHint, hasShownFace }: Applicant,
  ask: GateQuestions,
): Promise<AcceptGate | undefined> {
  const { orderDetail: order } = answer;
  // The servers send this text to those who still have to be checked.
  if (user?.idAuth === "0") return "identity";
  if (answer.needTakeAcceptOrderExam) return "exam";
  if (order.needUpgradeDepositLevel) return "depositLevel";
  if (order.jzPartsBuyHint && !hasReadPartsHint) return "partsHint";

  if (!hasShownFace) {
    const limits = await ask.limits();
    if ([limits.accept, limits.grab, limits.topCityAccept].some(isRunning)) return "limits";
    if (limits.topRiskCityCanApply === 0) return "topRiskCity";
    if (limits.needAlipayEbppVerify) return "faceCheck";
  }
  return (await ask.confirmations()) > 0 ? "confirmations" : undefined;
}
