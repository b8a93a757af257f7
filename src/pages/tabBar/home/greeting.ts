import type { UserInfo } from "@/apis/records/user";
import { roleName } from "@/common/roleName";

/** "陈工程师", "王师傅"; a name that the platform made up stays as it is. */
export function welcomeName(user: Partial<UserInfo> = {}): string {
  const { name } = user;
  if (!name) return "欢迎来到Qelvano";
  if (name.startsWith("用户")) return name;
  const role = roleName(user);
  return name.charAt(0) + (role === "服务商" ? "师傅" : role);
}
