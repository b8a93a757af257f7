import type { BalanceWithdrawBody, PayoutMethod, Withdrawal, WithdrawInfo } from "@/apis/catalogue";
import type { Flag } from "@/apis/records/common";
import type { NumberLike } from "@/apis/types";
import { money, subtractMoney, toCents } from "@/common/money";
import { $mAssetsPath } from "@/config/assets.config";
import type { RouteKey } from "@/config/routes.config";
import { cleanNumber, toHalfWidth } from "@/pages/common/forms/cleanNumber";
import { PAYOUT_WAYS } from "./billDetail";

/** Has to arrive at least, in yuan. */
export const MIN_ARRIVAL = 20;

interface Method {
  key: PayoutMethod;
  name: string;
  picture: string;
  isBound: "alipayReady" | "personalReady";
  isHisOwn: "aliAccountSameName" | "bankAccountSameName";
  /** Told when the money would go to somebody else. */
  notHisOwn: string;
  /** Where another account is bound. */
  form: { path: RouteKey; query?: Record<string, string> };
}

export const METHODS: Method[] = [
  {
    key: "alipayAccount",
    name: "申请提现至支付宝账户",
    picture: $mAssetsPath.payAliPng,
    isBound: "alipayReady",
    isHisOwn: "aliAccountSameName",
    notHisOwn:
      "师傅您好！应国家纳税要求，检测到您的支付宝账号收款人与当前账号登记实名信息不符，请改为您本人的支付宝账号。否则将会影响您的正常打款。",
    form: { path: "bindAccount" },
  },
  {
    key: "personalAccount",
    name: "申请提现至个人银行卡",
    picture: $mAssetsPath.payCard2Png,
    isBound: "personalReady",
    isHisOwn: "bankAccountSameName",
    notHisOwn:
      "师傅您好！应国家纳税要求，检测到您的银行卡收款人与当前账号登记实名信息不符，请改为您本人的银行卡。否则将会影响您的正常打款。",
    form: { path: "bindBank", query: { bindType: "personal" } },
  },
];

/** What stays of a typed amount: never more than there is to withdraw. */
export function amountTyped(typed: string, most: NumberLike): string {
  const amount = cleanNumber(toHalfWidth(typed).replace(/^\D+/, ""));
  return amount && toCents(amount) >= toCents(most) ? String(most) : amount;
}

/** How many characters the amount may have: always one more in front of the point, never a third behind it. */
export const lengthOf = (amount: string, most: NumberLike) =>
  (toCents(amount) === toCents(most) ? String(most) : money(amount)).length;

/** The fee carries no tax, the fines do. */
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

const isSet = (flag?: Flag) => Boolean(Number(flag));

export type Obstacle =
  | "taxUnknown"
  | "noAmount"
  | "tooLittle"
  | "noAgreement"
  | "noMethod"
  | "noPassword"
  | "notBound"
  | "notHisOwn";

/** What keeps the engineer from filing, the first thing first; nothing when he may go on. */
export function obstacleToFiling(
  info: WithdrawInfo,
  asked: { amount: string; arrival: string; method?: Method; isCalculating: boolean },
): Obstacle | undefined {
  const { amount, arrival, method, isCalculating } = asked;
  if (isCalculating) return "taxUnknown";
  // With nothing to withdraw, whatever he types becomes zero.
  if (!amount || !toCents(info.canWithdrawAmount)) return "noAmount";
  if (toCents(arrival) < toCents(MIN_ARRIVAL)) return "tooLittle";
  // Only a plain no asks for his consent.
  if (Number(info.yunpayAgree ?? 1) === 0) return "noAgreement";
  if (!method) return "noMethod";
  if (!isSet(info.hasWithdrawPwd)) return "noPassword";
  if (!isSet(info[method.isBound])) return "notBound";
  return isSet(info[method.isHisOwn]) ? undefined : "notHisOwn";
}

/** What the servers do not tell of a withdrawal speaks neither for nor against it. */
const mayBe = (told: NumberLike | undefined, sent: NumberLike) =>
  told == null || toCents(told) === toCents(sent);

/** Whether a withdrawal on the servers is the one that was sent. */
export const isSame = (sent: BalanceWithdrawBody, { amount, deductAmount, merchant }: Withdrawal) =>
  mayBe(amount, sent.applyAmtYuan) &&
  mayBe(deductAmount, sent.toDeductAmount) &&
  (merchant === PAYOUT_WAYS.alipay) === (sent.accountType === "alipayAccount");
