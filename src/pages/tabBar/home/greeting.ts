import type { UserInfo } from "@/apis/records/user";
import { roleName } from "@/common/roleName";

/**
 * Returns a name such as "陈工程师" or "王师傅". Names that the platform made up stay as they are. Without a name, returns
 * a welcome.
 */
export function welcomeName(user: Partial<UserInfo> = {}): string {
  const { name } = user;
  if (!name) return "欢迎来到Qelvano";
  if (name.startsWith("用户")) return name;
  const role = roleName(user);
  return name.charAt(0) + (role === "服务商" ? "师傅" : role);
}
