import { randomInt } from "node:crypto";
import type { PendingWarning } from "@/apis/catalogue/serviceWarnings";
import type { Engineer } from "./engineers";
import { takeOut } from "./lists";
import { slice } from "./slice";

interface Warning extends PendingWarning {
  id: number;
  /** What it was raised by: the month's figures, something that has just happened, or his score. */
  by: "month" | "moment" | "score";
}

/** Warnings about his service that he has not read. */
export const warningsOf = slice<Engineer, Warning[]>(() => []);

export function warn(engineer: Engineer, warning: Omit<Warning, "id">) {
  warningsOf(engineer).push({ ...warning, id: randomInt(1e6, 1e7) });
}

export function readWarning(engineer: Engineer, id: number) {
  takeOut(warningsOf(engineer), (warning) => warning.id === id);
}
