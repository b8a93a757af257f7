import type { BalanceWithdrawBody, PayoutMethod, Withdrawal, WithdrawInfo } from "@/apis/catalogue";
import type { NumberLike } from "@/apis/types";
import { subtractMoney, toCents } from "@/common/money";
import { $mAssetsPath } from "@/config/assets.config";
import type { RouteKey } from "@/config/routes.config";
import { cleanNumber, toHalfWidth } from "@/pages/common/forms/cleanNumber";
import { PAID_BY_ALIPAY } from "./billList";

/** The smallest amount in yuan that can be paid out, after all deductions. */
export const MIN_ARRIVAL = 20;

interface Method {
  key: PayoutMethod;
  name: string;
  picture: string;
  /** The field that says whether the engineer has bound an account for this method. */
  boundFlag: "alipayReady" | "personalReady";
  /** The field that says whether the account is in the engineer's own name. */
  ownNameFlag: "aliAccountSameName" | "bankAccountSameName";
  /** Message if the account is not in the engineer's own name. */
  otherName: string;
  /** The page where the engineer binds another account. */
  form: { path: RouteKey; query?: Record<string, string> };
}

export const METHODS: Method[] = [
  {
    key: "alipayAccount",
    name: "申请提现至支付宝账户",
    picture: $mAssetsPath.payAliPng,
    boundFlag: "alipayReady",
    ownNameFlag: "aliAccountSameName",
    otherName:
      "师傅您好！应国家纳税要求，检测到您的支付宝账号收款人与当前账号登记实名信息不符，请改为您本人的支付宝账号。否则将会影响您的正常打款。",
    form: { path: "bindAccount" },
  },
  {
    key: "personalAccount",
    name: "申请提现至个人银行卡",
    picture: $mAssetsPath.payCard2Png,
    boundFlag: "personalReady",
    ownNameFlag: "bankAccountSameName",
    otherName:
      "师傅您好！应国家纳税要求，检测到您的银行卡收款人与当前账号登记实名信息不符，请改为您本人的银行卡。否则将会影响您的正常打款。",
    form: { path: "bindBank", query: { bindType: "personal" } },
  },
];

/** Returns the typed amount without wrong characters, and at most the amount that can be withdrawn. */
export function amountTyped(typed: string, most: NumberLike): string {
  const amount = cleanNumber(toHalfWidth(typed).replace(/^\D+/, ""));
  return amount && toCents(amount) >= toCents(most) ? String(most) : amount;
}

/** Returns the part of the amount that is taxed: without the fee, but including fines. */
export const taxableOf = (amount: string, { serviceFee }: Pick<WithdrawInfo, "serviceFee">) =>
  subtractMoney(amount, serviceFee);

export function arrivalOf(
  amount: string,
  { toDeductAmount, serviceFee }: Pick<WithdrawInfo, "toDeductAmount" | "serviceFee">,
  tax: NumberLike = 0,
): string {
  const arrival = subtractMoney(amount, toDeductAmount, serviceFee, tax);
  return toCents(arrival) > 0 ? arrival : "0.00";
}

export type Obstacle =
  | "taxUnknown"
  | "noAmount"
  | "tooLittle"
  | "noAgreement"
  | "noMethod"
  | "noPassword"
  | "notBound"
  | "otherName";

/** Returns the first thing that prevents the withdrawal; undefined if it can be sent. */
export function obstacleToFiling(
  info: WithdrawInfo,
  asked: { amount: string; arrival: string; method?: Method; isCalculating: boolean },
): Obstacle | undefined {
  const { amount, arrival, method, isCalculating } = asked;
  if (isCalculating) return "taxUnknown";
  // Check the balance, too: if nothing can be withdrawn, every typed amount becomes "0", which is not empty.
  if (!amount || !toCents(info.canWithdrawAmount)) return "noAmount";
  if (toCents(arrival) < toCents(MIN_ARRIVAL)) return "tooLittle";
  // Ask for the agreement only if the servers say 0, not if the field is missing.
  if (Number(info.yunpayAgree ?? 1) === 0) return "noAgreement";
  if (!method) return "noMethod";
  if (!info.hasWithdrawPwd) return "noPassword";
  if (!info[method.boundFlag]) return "notBound";
  return info[method.ownNameFlag] ? undefined : "otherName";
}

/** Returns false only if the servers give a different amount. A missing amount proves nothing. */
const isSameOrMissing = (given: NumberLike | undefined, sent: NumberLike) =>
  given == null || toCents(given) === toCents(sent);

/** Returns whether a withdrawal on the servers is the one that was sent. */
export const isSame = (sent: BalanceWithdrawBody, { amount, deductAmount, merchant }: Withdrawal) =>
  isSameOrMissing(amount, sent.applyAmtYuan) &&
  isSameOrMissing(deductAmount, sent.toDeductAmount) &&
  (merchant === PAID_BY_ALIPAY) === (sent.accountType === "alipayAccount");
