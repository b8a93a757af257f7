import { browserPhone } from "./browser";
import { isPhoneApp } from "./platform";
import type { Phone } from "./types";

export { copyByCommand } from "./copyByCommand";
export { addressKind } from "./openAddress";
export { preview } from "./preview";
export type * from "./types";

export const phone: Phone = browserPhone;

/** Resolves when `phone` is ready. Only the phone app loads the plug-ins, because their code is large. */
export const phoneIsWhole: Promise<void> = isPhoneApp
  ? import("./capacitor").then(({ takeOver }) => takeOver(phone)).catch(reportError)
  : Promise.resolve();
