import type { Operates } from "@/apis/records/order";

export interface OperationButton {
  key: string;
  name: string;
}

/** Operations without a button: they are offered after a call or elsewhere on the order's page. */
const NO_BUTTONS = ["appointFailed", "delayAppoint", "addThirdpartyFiveStarPic"];

/** Returns the buttons in the servers' order, except for the keys that always come first or last. */
function arrange(operates: Operates, first: string[], last: string[]): OperationButton[] {
  const buttons = Object.entries(operates)
    .filter(([key, name]) => name && !NO_BUTTONS.includes(key))
    .map(([key, name]) => ({ key, name }));
  const pick = (keys: string[]) => keys.flatMap((key) => buttons.filter((button) => button.key === key));
  const others = buttons.filter(({ key }) => !first.includes(key) && !last.includes(key));
  return [...pick(first), ...others, ...pick(last)];
}

/** Returns the buttons of an order card. */
export const cardButtons = (operates: Operates = {}) =>
  arrange(operates, [], ["chargeCustomer", "chargingStation"]);

/** Returns the buttons at the bottom of the order's page. */
export const detailButtons = (operates: Operates = {}) =>
  arrange(operates, ["installShow", "applyExtraFee"], ["chargeCustomer", "chargingStation", "riskConfirm"]);
