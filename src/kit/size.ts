const inRem = (size: string) => `${Number(size) / 100}rem`;

/** A size from a property as CSS: bare numbers are rpx, other units stay. Longer values such as "0 30rpx" work too. */
export function rpx(size: number | string): string {
  const text = String(size).trim();
  if (/^-?\d*\.?\d+$/.test(text)) return inRem(text);
  return text.replace(/(-?\d*\.?\d+)rpx\b/g, (_, number: string) => inRem(number));
}
