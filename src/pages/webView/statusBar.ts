import { ref, watch } from "vue";
import { onHide, onShow, onUnload, phone } from "@/kit";

/** Text colour of the phone's status bar by that of the page's title. The phone only offers light and dark. */
const signs: Partial<Record<string, "dark" | "light">> = { "#ffffff": "light", "#000000": "dark" };

/**
 * Gives the phone's status bar the colour of the page's title. Any colour but black and white leaves it
 * unchanged.
 */
export function useStatusBar(textColour: () => string) {
  const isShown = ref(false);
  onShow(() => void (isShown.value = true));
  onHide(() => void (isShown.value = false));
  onUnload(() => void (isShown.value = false));

  // When this page is covered or closed, the text becomes light again: all other title bars have white text.
  watch(
    () => (isShown.value ? signs[textColour().toLowerCase()] : "light"),
    (colour) => colour && phone.system.setStatusBarText(colour).catch(() => {}),
    { flush: "sync" },
  );
}
