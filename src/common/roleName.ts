import type { UserInfo } from "@/apis/records/user";
import { listOf } from "@/apis/serverList";

/** Name of the role in which the engineer works now. */
export const roleName = ({ appRole, roleList }: Partial<UserInfo> = {}): string =>
  listOf(roleList).find(({ roleType }) => roleType === appRole)?.roleName ?? "";
