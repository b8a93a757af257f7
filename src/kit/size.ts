/** On wide screens the app stands in a phone's width. */
export const MAX_APP_WIDTH = 480;

export const appWidth = () => Math.min(window.innerWidth, MAX_APP_WIDTH);

/** Pixels of a size given for a screen 750 wide. */
export const rpxToPx = (size: number) => (size * appWidth()) / 750;

/** A size from a property as a CSS length: bare numbers are rpx, other units stay. */
export function rpx(size: number | string): string {
  const text = String(size).trim();
  const bare = /^(-?\d*\.?\d+)(rpx)?$/.exec(text);
  return bare ? `${Number(bare[1]) / 100}rem` : text;
}
