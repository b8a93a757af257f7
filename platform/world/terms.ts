import type { Engineer } from "./engineers";
import { slice } from "./slice";

/** The platform's terms, which a newcomer has yet to agree to. */
export const termsOf = slice((engineer: Engineer) => ({ agreed: !engineer.info.newEngineer }));
