const inRem = (size: string) => `${Number(size) / 100}rem`;

/** Returns a CSS length in 750ths of the screen's width. Unlike rpx it does not grow with larger text. */
export const ofScreen = (size: number) => `calc(var(--screen) * ${size / 750})`;

/** Converts a component's size property to CSS: a plain number is in rpx, other units stay. "0 30rpx" works too. */
export function rpx(size: number | string): string {
  const text = String(size).trim();
  if (/^-?\d*\.?\d+$/.test(text)) return inRem(text);
  return text.replace(/(-?\d*\.?\d+)rpx\b/g, (_, number: string) => inRem(number));
}
