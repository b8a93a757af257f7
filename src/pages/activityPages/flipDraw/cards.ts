import type { DrawInvitee } from "@/apis/catalogue";

export interface FlipCard {
  /** What its face says. */
  money: string;
  isOpen: boolean;
}

export const faceDown = (): FlipCard[] => Array.from({ length: 3 }, () => ({ money: "", isOpen: false }));

/** What the cards beside the drawn one show: from 0.50 to 30.00 yuan. */
export const decoyAmount = (chance = Math.random()) => (50 + Math.floor(chance * 2951)) / 100;

/** How far an invited engineer is on the way to earning his inviter a draw. */
export function inviteeState({ canLottery, idAuth, isCareFreeService }: Partial<DrawInvitee>) {
  if (Number(canLottery)) return "得一次抽奖";
  if (idAuth !== "已认证") return "待实名认证";
  return isCareFreeService === "开启" ? "" : "待开启抢单";
}
