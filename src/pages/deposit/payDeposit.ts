import type { DepositStanding } from "@/apis/catalogue";
import type { NumberLike } from "@/apis/types";
import { toCents } from "@/common/money";

/** A configured ratio of 10 leaves the word to the deposit's own. */
export function ratioSent(configured: NumberLike | undefined, own: NumberLike | undefined): number {
  const ratio = Math.trunc(Number(configured)) || 10;
  return ratio === 10 ? Math.trunc(Number(own)) || 10 : ratio;
}

/** What keeps the engineer from paying, in the words that he is told. */
export function obstacleToPaying(
  {
    leftDepositAmount,
    depositCacheActive,
  }: Pick<DepositStanding, "leftDepositAmount" | "depositCacheActive">,
  hasAgreed: boolean,
): string | undefined {
  if (toCents(leftDepositAmount) === 0) return "您无需缴纳保证金";
  if (Number(depositCacheActive) === 1) return '请先前往"我的保证金"关闭缓缴保证金，再缴纳保证金';
  return hasAgreed ? undefined : NOT_AGREED;
}

export const NOT_AGREED = "请同意并勾选《Qelvano合约保证金用户协议》";
