import type { DepositInfo } from "@/apis/catalogue";
import type { NumberLike } from "@/apis/types";
import { toCents } from "@/common/money";

/**
 * Returns the deposit level ratio to send with a payment: the configured one or, if that is the default of 10, the
 * deposit's own.
 */
export function ratioSent(configured: NumberLike | undefined, own: NumberLike | undefined): number {
  const ratio = Math.trunc(Number(configured)) || 10;
  return ratio === 10 ? Math.trunc(Number(own)) || 10 : ratio;
}

/** Returns the message that explains why the engineer can't pay now; undefined if they can. */
export function obstacleToPaying(
  { leftDepositAmount, depositCacheActive }: Pick<DepositInfo, "leftDepositAmount" | "depositCacheActive">,
  hasAgreed: boolean,
): string | undefined {
  if (toCents(leftDepositAmount) === 0) return "您无需缴纳保证金";
  if (Number(depositCacheActive) === 1) return IS_DEFERRED;
  return hasAgreed ? undefined : NOT_AGREED;
}

export const IS_DEFERRED = '请先前往"我的保证金"关闭缓缴保证金，再缴纳保证金';
export const NOT_AGREED = "请同意并勾选《Qelvano合约保证金用户协议》";

/** Adds the unit to a number. The servers also send texts such as "无限次", or nothing. */
const withUnit = (value: NumberLike = "", unit = "") =>
  value === "" || Number.isNaN(Number(value)) ? String(value) : `${value}${unit}`;

/** Returns the rights that come with the deposit, with their values as text. */
export const rightsOf = ({ offerLimit, grabLimit, commissionRate }: Partial<DepositInfo>) => [
  { name: "报价次数", worth: withUnit(offerLimit) },
  { name: "一口价次数", worth: withUnit(grabLimit, "次") },
  { name: "抽佣比例", worth: withUnit(commissionRate, "%") },
  { name: "订单推送", worth: "优先推送" },
];
