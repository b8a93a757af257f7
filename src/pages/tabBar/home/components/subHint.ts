import type { UserInfo } from "@/apis/records/user";

/** What most keeps the engineer from earning, as far as he can change it himself. */
export type SubHint = "signIn" | "vacation" | "deposit";

/** Numbers may come as texts; a field that is missing says nothing. */
export const lacksIdentity = (user?: Partial<UserInfo>) => String(user?.idAuth) === "0";

export function findSubHint(isGuest: boolean, user?: Partial<UserInfo>): SubHint | undefined {
  if (isGuest) return "signIn";
  if (user?.vacationStatus) return "vacation";
  // That comes first, and has a picture of its own on the page.
  if (lacksIdentity(user)) return undefined;
  if (user?.top38CitiesServiceFlag && Number(user.depositAmount) === 0) return "deposit";
  return undefined;
}
