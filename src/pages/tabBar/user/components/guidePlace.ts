interface Rect {
  left: number;
  top: number;
  width: number;
  height: number;
}

/** Width in px of the border around the element that a guide explains. */
const BORDER = 2;

/**
 * Returns the bright spot of a guide, and whether it is in the lower and right half of the screen. The text is placed
 * on the other side.
 */
export function placeGuide(element: Rect, screen: Rect) {
  const left = element.left - screen.left - BORDER;
  const top = element.top - screen.top - BORDER;
  return {
    spot: { left, top, width: element.width + 2 * BORDER, height: element.height + 2 * BORDER },
    isLow: top - 70 > screen.height / 2,
    isRight: left + 40 > screen.width / 2,
  };
}
