// Monthly bills: the income from a month's orders, which the engineer confirms and then withdraws as a whole.
import type { Bill as BillRecord, BillOrder, PayoutWay } from "@/apis/catalogue";
import { subtractMoney, toCents } from "@/common/money";
import { refuse } from "../../refusal";
import type { Engineer } from "../engineers";
import { fineOf, refuseWhileAppealing, sumOfFines, takeFines, takerOf } from "./fines";
import type { OwnOrder } from "../ownOrders/moves";
import { payoutOf, settledAt } from "../ownOrders/settlement";
import { slice } from "../slice";
import { dayText, timeText } from "../times";
import { payoutsOf, settledOrders, walletOf } from "./wallet";
import { payoutAccounts } from "./payoutAccounts";
import { hasPassedPassword, refuseWhileHeld } from "./withdrawPassword";
import { withdraw, withdrawalsOf, type WithdrawalState } from "./withdrawals";
import type { World } from "../world";

/** Tabs of the app's list of bills. */
export const BILL_TABS = {
  toConfirm: "待确认",
  toApply: "待申请",
  toReview: "待审核",
  toPay: "待打款",
  hasPaid: "已打款",
  disagree: "有异议",
};
type Tab = keyof typeof BILL_TABS;

/** State of a bill until it is withdrawn; after that the state of its withdrawal counts. */
type Agreement = "drawnUp" | "disputed" | "answered" | "confirmed";

interface Appeal {
  orderNo: string;
  content: string;
  serviceVendorId: number;
  time: string;
}

interface Bill {
  readonly id: number;
  /** The month in which the bill's orders were settled, such as "2024-05". */
  readonly month: string;
  readonly drawnUpAt: Date;
  readonly orders: OwnOrder[];
  agreement: Agreement;
  appeals: Appeal[];
  trace: { createTime: string; trace: string }[];
  /** The withdrawal from the wallet that took the bill's money along. */
  withdrawnWith?: number;
}

interface BillStatus {
  status: number;
  tab: Tab;
}

const BEFORE_WITHDRAWAL: Record<Agreement, BillStatus> = {
  drawnUp: { status: 1, tab: "toConfirm" },
  answered: { status: 0, tab: "toConfirm" },
  disputed: { status: 2, tab: "disagree" },
  confirmed: { status: 3, tab: "toApply" },
};

const WITHDRAWN: Record<WithdrawalState, BillStatus> = {
  待审核: { status: 4, tab: "toReview" },
  待打款: { status: 5, tab: "toPay" },
  打款中: { status: 8, tab: "toPay" },
  已打款: { status: 7, tab: "hasPaid" },
  提现失败: { status: 6, tab: "toApply" },
};

const drawnUp = slice<Engineer, { bills: Bill[] }>(() => ({ bills: [] }));

const note = (world: World, bill: Bill, trace: string) =>
  bill.trace.push({ createTime: timeText(world.now()), trace });

const settledIn = (order: OwnOrder) => dayText(settledAt(order)).slice(0, 7);

/**
 * Creates the bills of an engineer: one for each month, with the orders whose money is no longer held back for
 * complaints.
 */
function drawUpBills(world: World, engineer: Engineer, bills: Bill[]) {
  const known = new Set(bills.flatMap(({ orders }) => orders));
  const open = settledOrders(world, engineer).free.filter((order) => !known.has(order));
  for (const month of [...new Set(open.map(settledIn))].toSorted()) {
    const orders = open.filter((order) => settledIn(order) === month);
    const id = engineer.id * 100 + bills.length + 1;
    const bill: Bill = {
      id,
      month,
      orders,
      drawnUpAt: world.now(),
      agreement: "drawnUp",
      appeals: [],
      trace: [],
    };
    note(world, bill, "平台已出账单，等待师傅确认");
    bills.push(bill);
  }
}

/** Returns all bills of an engineer, newest first. */
export function billsOf(world: World, engineer: Engineer): Bill[] {
  const { bills } = drawnUp(engineer);
  drawUpBills(world, engineer, bills);
  return bills.toReversed();
}

export const billOf = (world: World, engineer: Engineer, billId: unknown): Bill =>
  billsOf(world, engineer).find(({ id }) => id === Number(billId)) ?? refuse("没有找到该账单");

const withdrawalOf = (engineer: Engineer, bill: Bill) =>
  withdrawalsOf(engineer).list.findLast(({ id, billId }) => billId === bill.id || id === bill.withdrawnWith);

export function billStatusOf(engineer: Engineer, bill: Bill): BillStatus {
  const withdrawal = withdrawalOf(engineer, bill);
  return withdrawal ? WITHDRAWN[withdrawal.state] : BEFORE_WITHDRAWAL[bill.agreement];
}

/** Returns the orders whose fines this bill deducts. Other withdrawals may have deducted some already. */
const finedOn = (engineer: Engineer, { id, orders }: Bill) =>
  orders.filter((order) => {
    const taker = takerOf(engineer, order);
    return !taker || taker.billId === id;
  });

const amountsOf = (world: World, engineer: Engineer, bill: Bill) => {
  const amount = payoutsOf(world, bill.orders);
  const penalty = sumOfFines(engineer, finedOn(engineer, bill));
  return { amount, penalty, payAmount: subtractMoney(amount, penalty) };
};

export function billRecord(world: World, engineer: Engineer, bill: Bill): BillRecord {
  const withdrawal = withdrawalOf(engineer, bill);
  return {
    id: bill.id,
    month: bill.month,
    status: billStatusOf(engineer, bill).status,
    create_time: timeText(bill.drawnUpAt),
    ...amountsOf(world, engineer, bill),
    orderCount: bill.orders.length,
    bill_type: 1,
    channel_id: 1,
    channel_code: "platform",
    trace: JSON.stringify(bill.trace),
    payment_info: JSON.stringify(withdrawal?.account ?? {}),
    withdrawId: withdrawal?.id,
  };
}

/**
 * Closes the oldest bills whose money is no longer in the wallet after a withdrawal from there. They then have the state
 * of that withdrawal.
 */
export function closeBillsWithdrawnBy(world: World, engineer: Engineer, withdrawalId: number) {
  let left = toCents(walletOf(world, engineer).enableBalance);
  for (const bill of billsOf(world, engineer)) {
    const { state = "提现失败" } = withdrawalOf(engineer, bill) ?? {};
    if (state !== "提现失败") continue;
    left -= toCents(amountsOf(world, engineer, bill).amount);
    if (left < 0) bill.withdrawnWith = withdrawalId;
  }
}

export const billsIn = (world: World, engineer: Engineer, tab?: string) =>
  billsOf(world, engineer)
    .filter((bill) => billStatusOf(engineer, bill).tab === tab)
    .map((bill) => billRecord(world, engineer, bill));

/** Returns whether the bill can be withdrawn now. Its money may already have left the wallet by another withdrawal. */
export const canBeWithdrawn = (world: World, engineer: Engineer, bill: Bill) =>
  billStatusOf(engineer, bill).tab === "toApply" &&
  toCents(amountsOf(world, engineer, bill).payAmount) > 0 &&
  toCents(amountsOf(world, engineer, bill).amount) <= toCents(walletOf(world, engineer).enableBalance);

export const ordersOnBill = (world: World, engineer: Engineer, bill: Bill): Record<string, BillOrder> =>
  Object.fromEntries(
    bill.orders.map((order) => [
      order.orderNo,
      {
        payout: payoutOf(world, order),
        hasPenalty: toCents(fineOf(engineer, order).amount) ? 1 : 0,
        customerName: order.customer.name,
        serviceVendorId: engineer.id,
      },
    ]),
  );

function refuseUnlessOpen(engineer: Engineer, bill: Bill) {
  if (billStatusOf(engineer, bill).tab !== "toConfirm") refuse("该账单当前不能进行此操作");
}

export function confirmBill(world: World, engineer: Engineer, bill: Bill) {
  refuseUnlessOpen(engineer, bill);
  bill.agreement = "confirmed";
  note(world, bill, "师傅已确认账单");
}

/** Appeals against a bill. `points` are the objections to its orders; they replace all earlier ones. */
export function appealBill(
  world: World,
  engineer: Engineer,
  bill: Bill,
  points: Pick<Appeal, "orderNo" | "content">[],
) {
  refuseUnlessOpen(engineer, bill);
  if (!points.length) refuse("请填写申诉内容");
  const isKnown = (orderNo: string) => bill.orders.some((order) => order.orderNo === orderNo);
  if (!points.every(({ orderNo, content }) => isKnown(orderNo) && content))
    refuse("申诉的订单不在本期账单中");
  const time = timeText(world.now());
  bill.appeals = points.map(({ orderNo, content }) => ({
    orderNo,
    content,
    serviceVendorId: engineer.id,
    time,
  }));
  bill.agreement = "disputed";
  note(world, bill, `师傅对${points.length}个订单提出申诉`);
}

/** The back office answers an appeal. The engineer can then confirm the bill or appeal again. */
export function answerAppeal(world: World, bill: Bill) {
  if (bill.agreement !== "disputed") refuse("该账单没有待处理的申诉");
  bill.agreement = "answered";
  note(world, bill, "平台已处理申诉，请重新确认账单");
}

export const billPayment = (world: World, engineer: Engineer, bill: Bill) => ({
  ...amountsOf(world, engineer, bill),
  accounts: payoutAccounts(engineer),
});

export function withdrawBill(world: World, engineer: Engineer, bill: Bill, way: PayoutWay) {
  if (!hasPassedPassword(world, engineer)) refuse("未通过密码验证");
  refuseWhileHeld(world, engineer);
  refuseWhileAppealing(world, engineer);
  if (!canBeWithdrawn(world, engineer, bill)) refuse("该账单当前无法提现");
  const account = payoutAccounts(engineer).find((one) => one.way === way) ?? refuse("请选择收款账户");
  const { amount, penalty: fines } = amountsOf(world, engineer, bill);
  const fined = finedOn(engineer, bill);
  const { id } = withdraw(world, engineer, { amount, fines, account, billId: bill.id });
  takeFines(engineer, fined, id);
  note(world, bill, "师傅已申请提现，等待审核");
}
