import { onBeforeUnmount, onMounted, watch } from "vue";
import { ignoreTapsBriefly } from "./layers";

const FOCUSABLE = "a[href], button:enabled, input:enabled, select:enabled, textarea:enabled, [tabindex='0']";

/**
 * Moves the focus into a dialog while it is open and back to where it was afterwards.
 * The returned function keeps the tab key inside the dialog; bind it to `keydown.tab`.
 */
export function useDialogFocus(dialog: () => HTMLElement | null | undefined, isOpen: () => boolean) {
  let before: Element | null = null;

  function moveFocusIn() {
    ignoreTapsBriefly();
    const element = dialog();
    before = document.activeElement;
    if (!element?.contains(before)) element?.focus({ preventScroll: true });
  }

  function restoreFocus() {
    ignoreTapsBriefly();
    const now = document.activeElement;
    // Leave the focus where it is if the code that closed the dialog has already focused another element.
    const isFree = now === document.body || dialog()?.contains(now);
    if (isFree && before instanceof HTMLElement) before.focus({ preventScroll: true });
  }

  watch(isOpen, (open) => (open ? moveFocusIn() : restoreFocus()), { flush: "post" });
  onMounted(() => isOpen() && moveFocusIn());
  onBeforeUnmount(() => isOpen() && restoreFocus());

  return (event: KeyboardEvent) => {
    // A dialog inside this one has handled the tab key and moved the focus, so do nothing.
    if (event.defaultPrevented) return;
    const element = dialog();
    const focusable = [...(element?.querySelectorAll<HTMLElement>(FOCUSABLE) ?? [])];
    const [edge, next] = event.shiftKey ? [focusable[0], focusable.at(-1)] : [focusable.at(-1), focusable[0]];
    const now = document.activeElement;
    if (now !== edge && now !== element) return;
    event.preventDefault();
    next?.focus();
  };
}
