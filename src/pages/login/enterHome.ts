import { handleOtherPage } from "@/common/utils";
import { $store } from "@/store";

/** Goes to work after a sign-in; the request pipeline has stored the session already. */
export function enterHome() {
  $store.dispatch("setJavaSession").catch(() => {});
  $store.commit("SET_ISTOURIST", false);
  // Past the window of `goOtherPage`, which could leave him on the sign-in page with a session.
  handleOtherPage({ path: "home", jumpMethod: "reLaunch" });
}
