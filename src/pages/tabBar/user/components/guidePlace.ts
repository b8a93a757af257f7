interface Rect {
  left: number;
  top: number;
  width: number;
  height: number;
}

/** In px, around the element on every side. */
const BORDER = 2;

/** Where the bright spot of a guide lies, and in which half of the screen, both ways: its words stand towards the middle. */
export function placeGuide(element: Rect, screen: Rect) {
  const left = element.left - screen.left - BORDER;
  const top = element.top - screen.top - BORDER;
  return {
    spot: { left, top, width: element.width + 2 * BORDER, height: element.height + 2 * BORDER },
    isLow: top - 70 > screen.height / 2,
    isRight: left + 40 > screen.width / 2,
  };
}
