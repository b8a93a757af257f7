/**
 * Keeps the field that is being filled in on the screen, also when the keyboard takes half of it. The page's
 * `scroll-padding` says how much its bars cover.
 */
export function keepFocusedFieldInView() {
  const show = () => {
    const field = document.activeElement;
    if (field?.matches("input, textarea")) field.scrollIntoView({ block: "nearest" });
  };
  addEventListener("focusin", show);
  // The keyboard opens after the field was tapped.
  addEventListener("resize", show);
}
