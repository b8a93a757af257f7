import { $mUtils } from "@/common/utils";
import { $store } from "@/store";

/** Goes to work after a sign-in; the request pipeline has stored the session already. */
export function enterHome() {
  $store.dispatch("setJavaSession").catch(() => {});
  $store.commit("SET_ISTOURIST", false);
  $mUtils.goOtherPage({ path: "home", jumpMethod: "reLaunch" });
}
