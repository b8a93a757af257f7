import { nextTick, readonly, ref, watch } from "vue";
import { isEmpty, openOutsideTarget } from "@/common/utils";
import { hideLoading, onShow, pause, showLoading, useIsCurrentPage } from "@/kit";
import { $store } from "@/store";

/**
 * Opens the page that a link or push message has asked for while the app was starting. Returns whether the page is
 * about to open.
 */
export function useRedirectTarget() {
  const isCurrentPage = useIsCurrentPage();
  const isOpening = ref(false);

  async function consumeRedirectObjIfReady() {
    const target = $store.state.redirectObj;
    if (isOpening.value || !target || isEmpty(target) || $store.state.istourist || !isCurrentPage()) return;
    isOpening.value = true;
    showLoading("跳转中");
    await nextTick();
    await pause(500);
    hideLoading();
    isOpening.value = false;
    // If the engineer has left the page, the target is opened when it is shown again.
    if (!isCurrentPage()) return;
    $store.commit("SET_REDIRECTOBJ", null);
    openOutsideTarget(target);
  }

  watch(() => $store.state.redirectObj, consumeRedirectObjIfReady, { immediate: true, deep: true });
  onShow(consumeRedirectObjIfReady);
  return readonly(isOpening);
}
