import { $mRouter } from "@/common/router";
import { $mConfig } from "@/config/index.config";
import { $mRoutesConfig } from "@/config/routes.config";
import { showModal } from "@/kit";
import { $store } from "@/store";
import { goOtherPage } from "./navigation";

/** Opens the app as a guest, without an account. */
export function customerLogin(): void {
  $store.commit("SET_TOKEN", "");
  $store.commit("SET_APPCOMMONCONFIG", {});
  $store.commit("SET_ISTOURIST", true);
  $store.commit("SET_PATH", $mConfig.baseUrl);
  $store.commit("SET_BANNERLIST", []);
  goOtherPage({ path: "home", jumpMethod: "reLaunch" });
}

/**
 * Returns whether the user is a guest; handlers that need an account must then stop. Also offers to sign in, unless
 * `nothingToDo` is true.
 */
export function goLoginPageByIsCustomer(nothingToDo = false): boolean {
  if (!$store.state.istourist) return false;
  if (!nothingToDo) void offerSignIn();
  return true;
}

async function offerSignIn(): Promise<void> {
  const { confirm } = await showModal({
    title: "Qelvano师傅版温馨提示",
    content: "此操作涉及用户个人信息，登录后方可进行相关操作",
    confirmText: "去登录",
    cancelText: "暂不登录",
  });
  if (confirm) $mRouter.reLaunch({ route: $mRoutesConfig.login });
}
