import type { UserInfo } from "@/apis/records/user";

/** Name of the role in which the engineer works now. */
export const roleName = ({ appRole, roleList }: Partial<UserInfo> = {}): string =>
  Object.values(roleList ?? []).find(({ roleType }) => roleType === appRole)?.roleName ?? "";
