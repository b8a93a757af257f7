import type { OrderCampaignSteps } from "@/apis/catalogue/orderPage";

export type StepKey = "offer" | "appointFlag" | "signInFlag";
/** State of a step in the order's campaign. 0: to do, 1: done, 2: missed. */
export type StepState = 0 | 1 | 2;

/**
 * Returns whether the order takes part in the campaign. In the hall, time left for an offer is enough; later, the first
 * step must be done or missed.
 */
export function takesPart(pageName: string, { offer, activityofferLeftTime }: OrderCampaignSteps): boolean {
  const isSettled = Number(offer) > 0;
  if (pageName === "offerDetail") return isSettled || Number(activityofferLeftTime) > 0;
  return pageName === "orderDetail" && isSettled;
}

/**
 * Returns the known states in an answer. Steps with any other value are left out, so that they keep their last state.
 */
export function stepStates(
  pageName: string,
  answer: OrderCampaignSteps,
): Partial<Record<StepKey, StepState>> {
  // In the hall, an offer can still be changed or rejected, so this step is never done.
  const { offer, appointFlag, signInFlag } = pageName === "offerDetail" ? { ...answer, offer: 0 } : answer;
  const steps = Object.entries({ offer, appointFlag, signInFlag });
  return Object.fromEntries(steps.filter(([, state]) => state === 0 || state === 1 || state === 2));
}
