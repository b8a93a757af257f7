/** Converts a fraction to whole percent, rounded down. The small addition prevents 0.29 from becoming 28. */
export function progressPercent(fraction: number): number {
  if (!(fraction >= 0)) return 0;
  return fraction > 1 ? 100 : Math.floor((fraction + 0.000006) * 100);
}
