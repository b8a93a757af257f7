import type { UserInfo } from "@/apis/records/user";
import { listOf } from "@/apis/serverList";

/** Returns the name of the engineer's current role. */
export const roleName = ({ appRole, roleList }: Partial<UserInfo> = {}): string =>
  listOf(roleList).find(({ roleType }) => roleType === appRole)?.roleName ?? "";
