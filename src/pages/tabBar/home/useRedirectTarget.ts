import { nextTick, watch } from "vue";
import { $mUtils } from "@/common/utils";
import { hideLoading, onShow, pause, showLoading, useIsOnTop } from "@/kit";
import { $store } from "@/store";

/** Opens, once, what a link or a push message has asked for while the app was starting. */
export function useRedirectTarget() {
  const isOnTop = useIsOnTop();
  let waiting = false;

  async function consumeRedirectObjIfReady() {
    const target = $store.state.redirectObj;
    if (waiting || !target || $mUtils.isEmpty(target) || $store.state.istourist || !isOnTop()) return;
    waiting = true;
    showLoading("跳转中");
    await nextTick();
    await pause(500);
    hideLoading();
    waiting = false;
    // Left meanwhile: the target waits for the next show.
    if (!isOnTop()) return;
    $store.commit("SET_REDIRECTOBJ", null);
    $mUtils.openOutsideTarget(target);
  }

  watch(() => $store.state.redirectObj, consumeRedirectObjIfReady, { immediate: true, deep: true });
  onShow(consumeRedirectObjIfReady);
}
