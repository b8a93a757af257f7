import type { EngineerAuthInfo } from "@/apis/catalogue/qualifications";
import type { NumberLike } from "@/apis/types";

/** A check of the engineer's identity or business licence by the platform. */
interface Check {
  path: "identityVerify" | "business";
  name: string;
  /** The state of the check as the servers name it, such as "审核中". */
  label: string;
  /** Whether the engineer can submit the check now. */
  isOpen: boolean;
  hint?: string;
}

/** Returns the servers' name for the state of a check, such as "审核中". */
export const checkLabel = ({ authStatusConfig }: Partial<EngineerAuthInfo>, state?: NumberLike) =>
  Object.entries(authStatusConfig ?? {}).find(([, number]) => Number(number) === Number(state))?.[0] ?? "";

/** Returns the checks that engineers in this role need. */
export function checksOf(info: Partial<EngineerAuthInfo>, role?: string): Check[] {
  if (!Object.keys(info.authStatusConfig ?? {}).length) return [];
  const stateOf = (state?: NumberLike) => ({
    label: checkLabel(info, state),
    isOpen: Number(state) === 0,
  });
  return [
    {
      path: "identityVerify",
      name: "实名认证",
      hint: "首次实名认证成功可获得会员周卡一张",
      ...stateOf(info.idAuth),
    },
    ...(role === "engineer"
      ? []
      : [{ path: "business" as const, name: "工商认证", ...stateOf(info.aicAuth) }]),
  ];
}
