// Cash rewards for a limited time: for invited engineers and for finished orders.
import type { RewardProgress } from "@/apis/catalogue";
import type { NumberLike } from "@/apis/types";
import { refuse } from "../refusal";
import type { Engineer } from "./engineers";
import { reward } from "./money/activityIncome";
import { acceptedOrders, guestsOf } from "./money/dividends";
import { slice } from "./slice";
import { timeText } from "./times";
import type { World } from "./world";

const INVITATIONS = 2301;
const ORDERS = 2302;

/** By campaign: how many invitations or orders earn which reward, in yuan. Only the highest tier reached is paid. */
const TIERS: Record<number, [count: number, amount: number][]> = {
  [INVITATIONS]: [
    [1, 10],
    [3, 30],
    [5, 50],
  ],
  [ORDERS]: [
    [10, 20],
    [20, 50],
    [30, 80],
  ],
};

/** Rewards can only be claimed while the campaign is open. */
export const cashBackDesk = slice<World, { isOpen: boolean }>(() => ({ isOpen: true }));

interface Claim {
  activityId: number;
  remark: string;
  amount: number;
  at: Date;
}

const claimsOf = slice<Engineer, Claim[]>(() => []);

/**
 * Returns how many invited engineers or finished orders count. Invited engineers count after their first finished
 * order.
 */
const countFor = (world: World, engineer: Engineer, activityId: number) =>
  activityId === INVITATIONS
    ? guestsOf(world, engineer).filter(({ kind, orders }) => kind === "engineer" && orders.length).length
    : acceptedOrders(world, engineer).length;

const amountFor = (world: World, engineer: Engineer, activityId: number) =>
  TIERS[activityId]?.findLast(([count]) => countFor(world, engineer, activityId) >= count)?.[1] ?? 0;

function stateOf(world: World, engineer: Engineer, activityId: number) {
  if (claimsOf(engineer).some((claim) => claim.activityId === activityId)) return 2;
  if (!cashBackDesk(world).isOpen) return -1;
  return amountFor(world, engineer, activityId) ? 1 : 0;
}

export const cashBackProgress = (world: World, engineer: Engineer): RewardProgress => ({
  inviteCount: countFor(world, engineer, INVITATIONS),
  orderCount: countFor(world, engineer, ORDERS),
  inviteActivityId: INVITATIONS,
  orderActivityId: ORDERS,
  inviteReceiveFlag: stateOf(world, engineer, INVITATIONS),
  orderReceiveFlag: stateOf(world, engineer, ORDERS),
  receiveFlag: cashBackDesk(world).isOpen,
});

export function claimCashBack(world: World, engineer: Engineer, id: NumberLike) {
  const activityId = Number(id);
  if (stateOf(world, engineer, activityId) !== 1) refuse("当前不可领取");
  const amount = amountFor(world, engineer, activityId);
  const [count] = TIERS[activityId]?.find((tier) => tier[1] === amount) ?? [];
  const remark = activityId === INVITATIONS ? `邀请${count}位师傅奖励` : `完成${count}单奖励`;
  reward(world, engineer, "限时返现金", amount);
  claimsOf(engineer).unshift({ activityId, remark, amount, at: world.now() });
}

/** Returns the rewards already claimed, newest first. */
export const cashBackClaims = (engineer: Engineer, activityIds: string) =>
  claimsOf(engineer)
    .filter(({ activityId }) => activityIds.split(",").includes(String(activityId)))
    .map(({ remark, amount, at }) => ({ rewardRemark: remark, amount, createTime: timeText(at) }));
