import { handleOtherPage } from "@/common/utils";
import { $store } from "@/store";

/** Opens home after signing in. The request pipeline has already stored the session. */
export function enterHome() {
  $store.dispatch("setJavaSession").catch(() => {});
  $store.commit("SET_ISTOURIST", false);
  // Not `goOtherPage`: it drops calls within half a second of the last one, and the engineer would stay on the sign-in
  // page.
  handleOtherPage({ path: "home", jumpMethod: "reLaunch" });
}
