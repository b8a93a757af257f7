import type { UserInfo } from "@/apis/records/user";
import { listOf } from "@/apis/serverList";

/** Returns the name of the engineer's current role. */
export const roleName = ({ appRole, roleList }: Partial<UserInfo> = {}): string =>
  listOf(roleList).find(({ roleType }) => roleType === appRole)?.roleName ?? "";

/**
 * Returns whether the engineer has a role in which they assign orders to others. The current role doesn't matter: it may
 * have been switched on another phone.
 */
export const leadsOthers = ({ roleList }: Partial<UserInfo> = {}): boolean =>
  listOf(roleList).some(({ roleType }) => roleType !== "engineer");
