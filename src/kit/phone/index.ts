import { browserPhone } from "./browser";
import { isPhoneApp } from "./platform";
import type { Phone } from "./types";

export { copyByCommand } from "./copyByCommand";
export { addressKind } from "./openAddress";
export { preview } from "./preview";
export type * from "./types";

export const phone: Phone = browserPhone;

/** The phone's own half is large, so only a phone loads it. It is there before anyone can tap. */
export const phoneIsWhole: Promise<void> = isPhoneApp
  ? import("./capacitor").then(({ takeOver }) => takeOver(phone)).catch(reportError)
  : Promise.resolve();
