/**
 * Scrolls the focused field into view, also when the keyboard opens. Pages with fixed bars reserve their height by
 * `scroll-padding`.
 */
export function keepFocusedFieldInView() {
  const show = () => {
    const field = document.activeElement;
    if (field?.matches("input, textarea")) field.scrollIntoView({ block: "nearest" });
  };
  addEventListener("focusin", show);
  // The keyboard opens after the field got the focus and may cover it. On Android it shrinks the window, so scroll
  // again then. iPhones keep the window's size and scroll by themselves.
  addEventListener("resize", show);
}
