/** Whole percent of a fraction, cut down; the tiny addition keeps 0.29 from becoming 28. */
export function progressPercent(fraction: number): number {
  if (!(fraction >= 0)) return 0;
  return fraction > 1 ? 100 : Math.floor((fraction + 0.000006) * 100);
}
