import type { UserInfo } from "@/apis/records/user";

/** What most keeps the engineer from earning and can be solved in the app. */
export type SubHint = "signIn" | "vacation" | "deposit";

/** Whether the engineer has not done the real-name check. Without the field, this is unknown and returns false. */
export const lacksIdentity = (user?: Partial<UserInfo>) => String(user?.idAuth) === "0";

export function findSubHint(isGuest: boolean, user?: Partial<UserInfo>): SubHint | undefined {
  if (isGuest) return "signIn";
  if (user?.vacationStatus) return "vacation";
  // No hint about the deposit: the real-name check comes first, and the home tab shows a picture of its own for it.
  if (lacksIdentity(user)) return undefined;
  if (user?.top38CitiesServiceFlag && Number(user.depositAmount) === 0) return "deposit";
  return undefined;
}
