// Withdrawals: their way from the application to the payout.
import type { WithdrawalDetail } from "@/apis/catalogue";
import { subtractMoney } from "@/common/money";
import { refuse } from "../../refusal";
import { sumOf } from "./amounts";
import { engineerById, type Engineer } from "../engineers";
import { notify } from "../messages";
import { slice } from "../slice";
import { timeText } from "../times";
import type { NamedAccount } from "./payoutAccounts";
import type { World } from "../world";

/** The codes by which the app knows the states of a withdrawal, in the order in which it shows them. */
export const WITHDRAWAL_STATES = { 待审核: 0, 待打款: 1, 打款中: 4, 已打款: 2, 提现失败: 3 } as const;
export type WithdrawalState = keyof typeof WITHDRAWAL_STATES;

interface Withdrawal {
  readonly id: number;
  readonly engineerId: number;
  state: WithdrawalState;
  /** The amount that leaves the wallet, in yuan. Fines, fee and tax are deducted from it. */
  readonly amount: string;
  readonly fines: string;
  readonly fee?: string;
  readonly tax?: string;
  /** The part of the amount that is free of tax. */
  readonly untaxed?: string;
  readonly account: NamedAccount;
  readonly at: Date;
  paidAt?: Date;
  /** Why the withdrawal failed. */
  refusal?: string;
  readonly billId?: number;
}

export const withdrawalsOf = slice<Engineer, { list: Withdrawal[] }>(() => ({ list: [] }));

/** Returns all withdrawals except for failed ones, whose money is back in the wallet. */
export const validWithdrawals = (engineer: Engineer) =>
  withdrawalsOf(engineer).list.filter(({ state }) => state !== "提现失败");

/** Returns how much money has left the wallet, including withdrawals that are not paid out yet. */
export const withdrawnBy = (engineer: Engineer) => sumOf(validWithdrawals(engineer));

export function withdraw(
  world: World,
  engineer: Engineer,
  what: Pick<Withdrawal, "amount" | "fines" | "fee" | "tax" | "untaxed" | "account" | "billId">,
): Withdrawal {
  const id = engineer.id * 1000 + withdrawalsOf(engineer).list.length + 1;
  const withdrawal: Withdrawal = {
    ...what,
    id,
    engineerId: engineer.id,
    state: "待审核",
    at: world.now(),
  };
  withdrawalsOf(engineer).list.push(withdrawal);
  return withdrawal;
}

const NEXT: Partial<Record<WithdrawalState, WithdrawalState>> = {
  待审核: "待打款",
  待打款: "打款中",
  打款中: "已打款",
};

/** The back office moves a withdrawal to its next state, until it is paid out. */
export function moveOn(world: World, withdrawal: Withdrawal) {
  withdrawal.state = NEXT[withdrawal.state] ?? refuse("该提现已经结束");
  if (withdrawal.state !== "已打款") return;
  withdrawal.paidAt = world.now();
  const text = `您申请的 ¥${payAmountOf(withdrawal)} 已打款，请留意到账。`;
  notify(world, engineerById(world, withdrawal.engineerId), { type: "2", title: "提现已打款", text });
}

/** Ends a withdrawal as failed. The money returns to the wallet. */
export function fail(withdrawal: Withdrawal, reason: string) {
  if (!NEXT[withdrawal.state]) refuse("该提现已经结束");
  Object.assign(withdrawal, { state: "提现失败", refusal: reason });
}

/** Returns the amount that the engineer receives. */
export const payAmountOf = ({ amount, fines, fee, tax }: Withdrawal) =>
  subtractMoney(amount, fines, fee, tax);

const withdrawalRecord = (withdrawal: Withdrawal): WithdrawalDetail => ({
  withdrawId: withdrawal.id,
  type: "order_withdraw",
  status: WITHDRAWAL_STATES[withdrawal.state],
  merchant: withdrawal.account.merchant,
  account: withdrawal.account.account,
  amount: withdrawal.amount,
  deductAmount: withdrawal.fines,
  serviceFee: withdrawal.fee,
  taxAmount: withdrawal.tax,
  payAmount: payAmountOf(withdrawal),
  create_time: timeText(withdrawal.at),
  payTime: withdrawal.paidAt && timeText(withdrawal.paidAt),
  failReason: withdrawal.refusal,
  billId: withdrawal.billId,
});

/** Returns the engineer's withdrawals in a state, newest first. */
export const withdrawalsIn = (engineer: Engineer, status: number) =>
  withdrawalsOf(engineer)
    .list.map(withdrawalRecord)
    .filter((withdrawal) => withdrawal.status === status)
    .toReversed();

export const withdrawalNamed = (engineer: Engineer, withdrawId: unknown): Withdrawal =>
  withdrawalsOf(engineer).list.find(({ id }) => id === Number(withdrawId)) ?? refuse("没有找到该提现记录");

export const withdrawalDetail = (engineer: Engineer, withdrawId: unknown) =>
  withdrawalRecord(withdrawalNamed(engineer, withdrawId));
