import type { HallOrderAnswer } from "@/apis/catalogue/hall";
import type { EngineerLimits, OrderTakingLimit, UserInfo } from "@/apis/records/user";
import { pause, reportProgramError } from "@/kit";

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

/** Each is asked only if nothing before it stops the engineer. */
interface GateQuestions {
  /** A failure ends the attempt: the servers don't check the face or the deposit again. */
  limits(): Promise<EngineerLimits>;
  /** Shows the notices to confirm and returns their number. */
  confirmations(): Promise<number>;
}

/** Orders go to the fastest engineer, so late or missing notices must not hold up anybody. */
const LONGEST_NOTICE_WAIT = 2000;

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
  const notices = ask.confirmations().catch(reportProgramError);
  const count = await Promise.race([notices, pause(LONGEST_NOTICE_WAIT)]);
  return count ? "confirmations" : undefined;
}
