import type { OrderCampaignSteps } from "@/apis/catalogue/orderPage";

export type StepKey = "offer" | "appointFlag" | "signInFlag";
/** To do, done, missed. */
export type StepState = 0 | 1 | 2;

/** In the hall an order takes part while there is time for the first step, later only once that is settled. */
export function takesPart(pageName: string, { offer, activityofferLeftTime }: OrderCampaignSteps): boolean {
  const isSettled = Number(offer) > 0;
  if (pageName === "offerDetail") return isSettled || Number(activityofferLeftTime) > 0;
  return pageName === "orderDetail" && isSettled;
}

/** The states that an answer tells; what it says in another way leaves a step as it was. */
export function stepStates(
  pageName: string,
  answer: OrderCampaignSteps,
): Partial<Record<StepKey, StepState>> {
  // In the hall the offer can still be changed or lost.
  const { offer, appointFlag, signInFlag } = pageName === "offerDetail" ? { ...answer, offer: 0 } : answer;
  const told = Object.entries({ offer, appointFlag, signInFlag });
  return Object.fromEntries(told.filter(([, state]) => state === 0 || state === 1 || state === 2));
}
