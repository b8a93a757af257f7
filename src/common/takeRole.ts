import { $apis } from "@/apis";
import { wasRefused } from "@/apis/failureText";
import type { AppRole } from "@/apis/records/user";
import { reportProgramError } from "@/kit";
import { $store } from "@/store";

/**
 * Switches the role in which the engineer works. The store follows as soon as the servers have accepted it, because
 * their next answers are already for that role.
 */
export async function switchRole(role: AppRole) {
  try {
    await $apis.changeAppRole({ role });
  } catch (failure) {
    if (wasRefused(failure)) throw failure;
    // The answer was lost, so the servers may already work in the new role.
    await $store.dispatch("getAppCommonConfig").catch(reportProgramError);
    if ($store.state.appCommonConfig.userInfo?.appRole !== role) throw failure;
    return;
  }
  const { userInfo } = $store.state.appCommonConfig;
  if (userInfo) $store.commit("SET_APPCOMMONCONFIG_ADD", { userInfo: { ...userInfo, appRole: role } });
  $store.dispatch("getAppCommonConfig").catch(reportProgramError);
}

/**
 * Switches to the role for which a link opens its page, and returns whether that was necessary. Rejects if the engineer
 * does not have that role.
 */
export async function takeRole(role?: AppRole): Promise<boolean> {
  if (!role) return false;
  // The role may have been switched on another phone.
  await $store.dispatch("refreshAppCommonConfig").catch(reportProgramError);
  const appRole = $store.state.appCommonConfig.userInfo?.appRole;
  if (!appRole || role === appRole) return false;
  await switchRole(role);
  return true;
}
