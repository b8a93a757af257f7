// Income from campaigns. It has its own balance, which engineers can move to their wallet.
import type { IncomeMovement } from "@/apis/catalogue";
import { money, subtractMoney, toCents } from "@/common/money";
import { refuse } from "../../refusal";
import { sumOf } from "./amounts";
import type { Engineer } from "../engineers";
import { slice } from "../slice";
import { timeText } from "../times";
import type { World } from "../world";

interface Movement {
  readonly activityName: string;
  readonly at: Date;
  readonly amount: string;
}

/** An engineer's rewards and the amounts moved to the wallet, newest last. */
const movementsOf = slice<Engineer, { rewards: Movement[]; moved: Movement[] }>(() => ({
  rewards: [],
  moved: [],
}));

/** The only amounts that engineers can move from their campaign rewards to the wallet, in yuan. */
export const MOVABLE_AMOUNTS = [10, 50, 100];

/** Returns the amounts that the engineer has moved from campaign rewards to the wallet. */
export const movedToWallet = (engineer: Engineer) => movementsOf(engineer).moved;
export const sumMovedToWallet = (engineer: Engineer) => sumOf(movedToWallet(engineer));

export const activityBalance = (engineer: Engineer) =>
  subtractMoney(sumOf(movementsOf(engineer).rewards), sumMovedToWallet(engineer));

export function reward(world: World, engineer: Engineer, activityName: string, amount: number) {
  if (toCents(amount) <= 0) refuse("请填写奖励金额");
  movementsOf(engineer).rewards.push({ activityName, amount: money(amount), at: world.now() });
}

export function moveToWallet(world: World, engineer: Engineer, amount: unknown) {
  if (!MOVABLE_AMOUNTS.includes(Number(amount))) refuse("请选择提现金额");
  if (toCents(activityBalance(engineer)) < toCents(Number(amount))) refuse("可提现金额不足");
  movementsOf(engineer).moved.push({
    activityName: "提现至钱包余额",
    amount: money(Number(amount)),
    at: world.now(),
  });
}

/** Returns the engineer's campaign rewards and the amounts moved to the wallet, newest first. */
export function activityMovements(engineer: Engineer): IncomeMovement[] {
  const { rewards, moved } = movementsOf(engineer);
  return [
    ...rewards.map((one) => ({ ...one, type: 1 })),
    ...moved.map((one) => ({ ...one, type: 2, amount: `-${one.amount}` })),
  ]
    .toSorted((one, other) => other.at.getTime() - one.at.getTime())
    .map(({ activityName, at, amount, type }) => ({ activityName, amount, type, createTime: timeText(at) }));
}

/** Returns messages about engineers who have moved money to their wallet. */
export const movedLately = (world: World) =>
  world.engineers.flatMap((engineer) =>
    movedToWallet(engineer).map(
      ({ amount }) => `${engineer.info.name?.slice(0, 1)}师傅成功提现${Number(amount)}元`,
    ),
  );
