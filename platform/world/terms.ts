import type { Engineer } from "./engineers";
import { slice } from "./slice";

/** Whether the engineer has agreed to the platform's terms. New engineers haven't yet. */
export const termsOf = slice((engineer: Engineer) => ({ agreed: !engineer.info.newEngineer }));
