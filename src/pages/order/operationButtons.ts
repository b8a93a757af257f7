import type { Operates } from "@/apis/records/order";

export interface OperationButton {
  key: string;
  name: string;
}

/** Offered after a call, or elsewhere on the order's page. */
const NO_BUTTONS = ["appointFailed", "delayAppoint", "addThirdpartyFiveStarPic"];

/** In the order of the servers, but for the keys that go to either end. */
function arrange(operates: Operates, first: string[], last: string[]): OperationButton[] {
  const buttons = Object.entries(operates)
    .filter(([key, name]) => name && !NO_BUTTONS.includes(key))
    .map(([key, name]) => ({ key, name }));
  const pick = (keys: string[]) => keys.flatMap((key) => buttons.filter((button) => button.key === key));
  const others = buttons.filter(({ key }) => !first.includes(key) && !last.includes(key));
  return [...pick(first), ...others, ...pick(last)];
}

/** The buttons of an order's card. */
export const cardButtons = (operates: Operates = {}) =>
  arrange(operates, [], ["chargeCustomer", "chargingStation"]);

/** The buttons at the foot of its page. */
export const detailButtons = (operates: Operates = {}) =>
  arrange(operates, ["installShow", "applyExtraFee"], ["chargeCustomer", "chargingStation", "riskConfirm"]);
