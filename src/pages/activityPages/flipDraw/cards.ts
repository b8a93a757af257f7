import type { DrawInvitee } from "@/apis/catalogue";

export interface FlipCard {
  /** Text on the front: an amount, or that nothing was won. */
  money: string;
  isOpen: boolean;
}

export const faceDown = (): FlipCard[] => Array.from({ length: 3 }, () => ({ money: "", isOpen: false }));

/** Returns a random amount for the cards that were not chosen, from 0.50 to 30.00 yuan. */
export const decoyAmount = (chance = Math.random()) => (50 + Math.floor(chance * 2951)) / 100;

/**
 * Returns the state of an invitation: it has earned a draw, or what the invited engineer still has to do for that.
 * Empty if nothing is left to do, but the servers have not granted the draw.
 */
export function inviteeState({ canLottery, idAuth, isCareFreeService }: Partial<DrawInvitee>) {
  if (canLottery) return "得一次抽奖";
  if (idAuth !== "已认证") return "待实名认证";
  return isCareFreeService === "开启" ? "" : "待开启抢单";
}
