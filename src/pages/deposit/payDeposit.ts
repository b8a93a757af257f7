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
  if (Number(depositCacheActive) === 1) return IS_DEFERRED;
  return hasAgreed ? undefined : NOT_AGREED;
}

export const IS_DEFERRED = '请先前往"我的保证金"关闭缓缴保证金，再缴纳保证金';
export const NOT_AGREED = "请同意并勾选《Qelvano合约保证金用户协议》";

/** Some values come as words, such as "无限次", and some not at all. */
const withUnit = (value: NumberLike = "", unit = "") =>
  value === "" || Number.isNaN(Number(value)) ? String(value) : `${value}${unit}`;

/** What the engineer gets for his deposit. */
export const rightsOf = ({ offerLimit, grabLimit, commissionRate }: Partial<DepositStanding>) => [
  { name: "报价次数", worth: withUnit(offerLimit) },
  { name: "一口价次数", worth: withUnit(grabLimit, "次") },
  { name: "抽佣比例", worth: withUnit(commissionRate, "%") },
  { name: "订单推送", worth: "优先推送" },
];
