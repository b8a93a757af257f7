import { nextTick, readonly, ref, watch } from "vue";
import { isEmpty, openOutsideTarget } from "@/common/utils";
import { hideLoading, onShow, pause, showLoading, useIsCurrentPage } from "@/kit";
import { $store } from "@/store";

/** Opens, once, what a link or a push message has asked for while the app was starting. Tells whether it is about to. */
export function useRedirectTarget() {
  const isOnTop = useIsCurrentPage();
  const isOpening = ref(false);

  async function consumeRedirectObjIfReady() {
    const target = $store.state.redirectObj;
    if (isOpening.value || !target || isEmpty(target) || $store.state.istourist || !isOnTop()) return;
    isOpening.value = true;
    showLoading("跳转中");
    await nextTick();
    await pause(500);
    hideLoading();
    isOpening.value = false;
    // Left meanwhile: the target waits for the next show.
    if (!isOnTop()) return;
    $store.commit("SET_REDIRECTOBJ", null);
    openOutsideTarget(target);
  }

  watch(() => $store.state.redirectObj, consumeRedirectObjIfReady, { immediate: true, deep: true });
  onShow(consumeRedirectObjIfReady);
  return readonly(isOpening);
}
