const inRem = (size: string) => `${Number(size) / 100}rem`;

/** A size of which 750 are the screen's width, for what must keep to the screen: it does not grow with larger type. */
export const ofScreen = (size: number) => `calc(var(--screen) * ${size / 750})`;

/** A size from a property as CSS: bare numbers are rpx, other units stay. Longer values such as "0 30rpx" work too. */
export function rpx(size: number | string): string {
  const text = String(size).trim();
  if (/^-?\d*\.?\d+$/.test(text)) return inRem(text);
  return text.replace(/(-?\d*\.?\d+)rpx\b/g, (_, number: string) => inRem(number));
}
