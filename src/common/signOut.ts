import { showModal } from "@/kit";
import { $store } from "@/store";

export async function signOut() {
  const { confirm } = await showModal({
    title: "退出登录",
    content: "退出后需要重新登录才能接单",
    confirmText: "退出",
  });
  if (confirm) await $store.dispatch("logout");
}
