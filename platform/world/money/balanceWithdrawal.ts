// Withdrawals from the wallet to an engineer's Alipay or bank account.
import type { PayoutMethod, WithdrawInfo } from "@/apis/catalogue";
import type { NumberLike } from "@/apis/types";
import { money, multiplyMoney, subtractMoney, toCents } from "@/common/money";
import { refuse } from "../../refusal";
import type { Engineer } from "../engineers";
import { dayText } from "../times";
import type { World } from "../world";
import { sumOf } from "./amounts";
import { closeBillsWithdrawnBy } from "./bills";
import { bookingsOf, DEPOSIT_REFUND } from "./bookings";
import { refuseWhileAppealing, takeOpenFines } from "./fines";
import { boundAccounts, payoutAccounts, type NamedAccount } from "./payoutAccounts";
import { payoutSetup } from "./payoutSetup";
import { walletOf } from "./wallet";
import { validWithdrawals, withdraw, withdrawalNamed, payAmountOf } from "./withdrawals";
import { hasPassedPassword, refuseWhileHeld } from "./withdrawPassword";

const FREE_PER_MONTH = 2;
const FEE = "2.00";
/**
 * In yuan, and compared with what is left after fines, fee and tax, not with the amount asked for.
 */
const LEAST_PAYOUT = 20;
/** Tax on withdrawals, in percent. */
const TAX_POINT = 6;

/**
 * Maps the method names used in requests to the `way` under which payout accounts are stored.
 */
const WAYS: Record<PayoutMethod, NamedAccount["way"]> = {
  alipayAccount: "alipay",
  personalAccount: "personalBank",
};

/** Returns how much of an amount is free of tax: refunded deposits, which are always withdrawn first. */
function untaxedPartOf(engineer: Engineer, amount: NumberLike): string {
  const refunds = bookingsOf(engineer).list.filter(({ name }) => name === DEPOSIT_REFUND);
  // Each withdrawal records the untaxed part it used, and those parts come off the refunds here,
  // so a refund is free of tax only once. With 500.00 refunded and 450.00 used, 50.00 is left.
  const left = subtractMoney(sumOf(refunds), ...validWithdrawals(engineer).map(({ untaxed }) => untaxed));
  return toCents(left) < toCents(amount) ? left : money(amount);
}

/**
 * Taxes only what exceeds the untaxed part. With 500.00 of refunds left, 600 is taxed on 100.00,
 * which gives 6.00.
 */
export const taxOn = (engineer: Engineer, amount: NumberLike) =>
  multiplyMoney(subtractMoney(amount, untaxedPartOf(engineer, amount)), TAX_POINT / 100);

function feeOf(world: World, engineer: Engineer): string {
  const month = dayText(world.now()).slice(0, 7);
  // Withdrawals of a bill carry a `billId` and do not use up the free ones.
  const isFromWallet = ({ billId, at }: { billId?: number; at: Date }) =>
    billId === undefined && dayText(at).startsWith(month);
  // The withdrawal being priced is not in the list yet, so the first two in a month are free and
  // the third costs 2.00.
  return validWithdrawals(engineer).filter(isFromWallet).length < FREE_PER_MONTH ? "0.00" : FEE;
}

/**
 * Refuses while withdrawals are held or an appeal is running. `withdrawBalance` relies on this
 * call for both checks.
 */
export function withdrawInfo(world: World, engineer: Engineer): WithdrawInfo {
  refuseWhileHeld(world, engineer);
  refuseWhileAppealing(world, engineer);
  const { enableBalance, toDeductAmount } = walletOf(world, engineer);
  const { alipay, personal } = boundAccounts(engineer);
  const isOwnName = (account?: { name: string }) => (account?.name === engineer.info.name ? 1 : 0);
  return {
    withdrawMethod: ["alipayAccount", "personalAccount"],
    canWithdrawAmount: enableBalance,
    toDeductAmount,
    serviceFee: feeOf(world, engineer),
    hasWithdrawPwd: engineer.info.hasWithdrawPwd ?? 0,
    alipayReady: alipay ? 1 : 0,
    personalReady: personal ? 1 : 0,
    aliAccountSameName: isOwnName(alipay),
    bankAccountSameName: isOwnName(personal),
    yunpayAgree: payoutSetup(engineer).hasAgreed ? "1" : "0",
  };
}

/**
 * Makes every check before `withdraw` records anything, so a refusal leaves wallet, fines and
 * bills as they were.
 */
export function withdrawBalance(
  world: World,
  engineer: Engineer,
  method: PayoutMethod,
  asked: { amount: NumberLike; fines: NumberLike },
) {
  const { canWithdrawAmount, toDeductAmount, serviceFee: fee } = withdrawInfo(world, engineer);
  if (!hasPassedPassword(world, engineer)) refuse("未授权操作,请重新验证提现密码");
  if (!payoutSetup(engineer).hasAgreed) refuse("请先同意云支付服务协议");
  const account =
    payoutAccounts(engineer).find(({ way }) => way === WAYS[method]) ?? refuse("请先绑定提现账户");
  if (account.name !== engineer.info.name) refuse("收款账户与实名信息不一致，请修改后重新申请");

  const amount = money(asked.amount);
  if (toCents(amount) > toCents(canWithdrawAmount)) refuse("可提现金额已变化，请重新填写提现金额");
  // The fines must equal those the engineer was shown, because a change in between would alter the
  // payout they agreed to.
  if (toCents(asked.fines) !== toCents(toDeductAmount)) refuse("待扣罚款已变化，请重新确认到账金额");
  // The fee comes off before tax, but fines do not. For 300.00 with a fee of 2.00, fines of 20.00
  // and no refunds, the tax is 6% of 298.00, or 17.88, and 260.12 is paid out.
  const taxable = subtractMoney(amount, fee);
  const tax = taxOn(engineer, taxable);
  // Has to be worked out before `withdraw`, since the recorded part reduces what later calls find.
  const untaxed = untaxedPartOf(engineer, taxable);
  const fines = money(toDeductAmount);
  if (toCents(subtractMoney(amount, fines, fee, tax)) < toCents(LEAST_PAYOUT)) {
    refuse(`到账金额需大于${LEAST_PAYOUT}才可提现`);
  }
  const { id } = withdraw(world, engineer, { amount, fines, fee: money(fee), tax, untaxed, account });
  takeOpenFines(world, engineer, id);
  // Must follow `withdraw`, because it compares the bills with the balance that remains. With
  // 300.00 left and bills of 200.00 and, older, 150.00, only the older one is closed.
  closeBillsWithdrawnBy(world, engineer, id);
}

export function taxDetail(engineer: Engineer, withdrawalId: unknown) {
  const withdrawal = withdrawalNamed(engineer, withdrawalId);
  // `withdrawBill` passes no tax, so the fallbacks show such a withdrawal with 0 percent and 0.00.
  return {
    taxPoint: withdrawal.tax ? TAX_POINT : 0,
    taxAmount: withdrawal.tax ?? "0.00",
    payAmount: payAmountOf(withdrawal),
  };
}
