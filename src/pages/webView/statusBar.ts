import { ref, watch } from "vue";
import { onHide, onShow, onUnload, phone } from "@/kit";

/** The phone knows only these two. */
const signs: Partial<Record<string, "dark" | "light">> = { "#ffffff": "light", "#000000": "dark" };

/** Gives the clock and signs above the page's bar the colour of its text; with any other they stay as they are. */
export function useStatusBar(textColour: () => string) {
  const isShown = ref(false);
  onShow(() => void (isShown.value = true));
  onHide(() => void (isShown.value = false));
  onUnload(() => void (isShown.value = false));

  // The bars of all other pages have white text.
  watch(
    () => (isShown.value ? signs[textColour().toLowerCase()] : "light"),
    (colour) => colour && phone.system.setStatusBarText(colour).catch(() => {}),
    { flush: "sync" },
  );
}
