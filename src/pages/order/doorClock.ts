// Rules for signing in at the customer's door. The servers decide which way an order requires.
import type { DoorSignInInfo } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import { phone } from "@/kit";

const FACTS = ["appointTime", "cityAddress", "customerName", "customerPhone"] as const;
type VisitFacts = Pick<DoorSignInInfo, (typeof FACTS)[number]>;

/** Returns the details of the visit. Those missing in the new answer keep their previous value. */
export const factsAfter = (before: VisitFacts, now: VisitFacts): VisitFacts =>
  Object.fromEntries(FACTS.map((fact) => [fact, now[fact] ?? before[fact]]));

export const NOT_ALLOWED = "当前不可打卡";

/** Returns why the engineer can't sign in now; undefined if they can. The `tmall` fields apply to all orders. */
export function whyNotNow({ tmallCanSignIn, tmallCanSignInLeftTime }: DoorSignInInfo): string | undefined {
  if (tmallCanSignIn) return undefined;
  return Number(tmallCanSignInLeftTime)
    ? "当前早于打卡时间要求，不符合时效要求，请准时打卡（可改约到当前时间段再进行打卡）"
    : NOT_ALLOWED;
}

/**
 * Returns what to say if the servers find the engineer too far away. If location is switched off in the phone, they only
 * know the city.
 */
export async function whyTooFar(): Promise<string> {
  const isOff = (await phone.permissions.state("ACCESS_FINE_LOCATION")) === "off";
  return isOff ? "请打开手机的定位服务，或使用打卡码打卡" : "定位不在客户地址附近，可使用打卡码打卡";
}

interface Client {
  platformType: string;
  /** Whether the app runs on a Windows computer, whose position is not usable. */
  isWindows: boolean;
}

export type Way = "faceCheck" | "code" | "atOnce" | "position" | "partner" | "notHere";

export function wayToSignIn(info: DoorSignInInfo, { platformType, isWindows }: Client): Way {
  const { isTmallOrder, isTmallOfflineOrder, needAlipayEbppVerify } = info;
  if (!isTmallOrder && needAlipayEbppVerify) return "faceCheck";
  if (!isTmallOrder && isWindows) return "code";
  if (isTmallOfflineOrder) return "atOnce";
  if (!isTmallOrder) return "position";
  return platformType === "normalBrowser" ? "notHere" : "partner";
}

/** Returns whether the engineer can skip the face check after this Alipay error. */
export function liftsFaceCheck(errorCode: unknown, { jumpAliPayFaceErrorCodeList }: DoorSignInInfo): boolean {
  const plain = (code: unknown) =>
    String(code ?? "")
      .trim()
      .toUpperCase();
  const codes = listOf(jumpAliPayFaceErrorCodeList).map(plain);
  return Boolean(plain(errorCode)) && codes.includes(plain(errorCode));
}

/** The partner platform's reasons for rejecting a sign-in to which the page reacts. Only whole texts match. */
const PARTNER_REASONS = {
  farAway: "未到达签到地点",
  somebodyElse: "不是本人",
  tooLate: "已晚于签到要求时间",
} as const;

type PartnerReason = keyof typeof PARTNER_REASONS;

export const hasReason = (reasons: string[], ...wanted: PartnerReason[]) =>
  wanted.some((reason) => reasons.includes(PARTNER_REASONS[reason]));
