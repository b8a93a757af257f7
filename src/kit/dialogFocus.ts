import { onBeforeUnmount, onMounted, watch } from "vue";
import { restFromTaps } from "./layers";

const STOPS = "a[href], button:enabled, input:enabled, select:enabled, textarea:enabled, [tabindex='0']";

/**
 * Moves the focus into a dialog while it is open and back to where it was afterwards.
 * The function returned keeps the tab key inside; bind it to `keydown.tab`.
 */
export function useDialogFocus(dialog: () => HTMLElement | null | undefined, isOpen: () => boolean) {
  let before: Element | null = null;

  function take() {
    restFromTaps();
    const element = dialog();
    before = document.activeElement;
    if (!element?.contains(before)) element?.focus({ preventScroll: true });
  }

  function giveBack() {
    restFromTaps();
    const now = document.activeElement;
    // Who closed the dialog may have sent the focus on already.
    const isFree = now === document.body || dialog()?.contains(now);
    if (isFree && before instanceof HTMLElement) before.focus({ preventScroll: true });
  }

  watch(isOpen, (open) => (open ? take() : giveBack()), { flush: "post" });
  onMounted(() => isOpen() && take());
  onBeforeUnmount(() => isOpen() && giveBack());

  return (event: KeyboardEvent) => {
    // A dialog inside this one has moved it already.
    if (event.defaultPrevented) return;
    const element = dialog();
    const stops = [...(element?.querySelectorAll<HTMLElement>(STOPS) ?? [])];
    const [edge, next] = event.shiftKey ? [stops[0], stops.at(-1)] : [stops.at(-1), stops[0]];
    const now = document.activeElement;
    if (now !== edge && now !== element) return;
    event.preventDefault();
    next?.focus();
  };
}
