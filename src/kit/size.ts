/** On wide screens the app stands in a phone's width. */
const MAX_APP_WIDTH = 480;

const appWidth = () => Math.min(window.innerWidth, MAX_APP_WIDTH);

/** Pixels of a size given for a screen 750 wide. */
export const rpxToPx = (size: number) => (size * appWidth()) / 750;

const inRem = (size: string) => `${Number(size) / 100}rem`;

/** A size from a property as CSS: bare numbers are rpx, other units stay. Longer values such as "0 30rpx" work too. */
export function rpx(size: number | string): string {
  const text = String(size).trim();
  if (/^-?\d*\.?\d+$/.test(text)) return inRem(text);
  return text.replace(/(-?\d*\.?\d+)rpx\b/g, (_, number: string) => inRem(number));
}
