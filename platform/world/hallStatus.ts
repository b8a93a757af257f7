import type { CreditScoreHint } from "@/apis/catalogue/creditScore";
import type { Engineer } from "./engineers";
import { slice } from "./slice";
import { dayText, daysAfter, minutesAfter, momentOf } from "./times";
import type { World } from "./world";

/**
 * Bars the engineer from new orders until its time is over, an exam is passed, or an appeal against `warningId`
 * succeeds.
 */
interface ServiceWarning {
  /** The text of the warning, as HTML; undefined if there is no warning. */
  desc?: string;
  needExam?: number;
  warningId?: number;
  /** When the warning ends, as text, such as "2024-05-20 09:30:00". */
  endTime?: string;
  /** The moment at which the warning ends by itself. */
  until?: Date;
}

/** What an engineer may do in the order hall, in addition to `limitsOf`. */
interface HallStatus {
  warning: ServiceWarning;
  creditHint: CreditScoreHint;
  /** No fixed-price orders until then, because the engineer refused an order that was assigned to them. */
  pausedUntil?: Date;
  /** No new orders until then, because the engineer gave up an accepted order. */
  restsUntil?: Date;
  offersPerDay: number;
  /** Whether the engineer must pass an exam before taking an order. */
  mustPassExam: boolean;
  needsHigherDeposit: boolean;
  buysPartsBeforehand: boolean;
}

export const noRestrictions = (): HallStatus => ({
  warning: {},
  creditHint: {},
  pausedUntil: undefined,
  restsUntil: undefined,
  offersPerDay: 20,
  mustPassExam: false,
  needsHigherDeposit: false,
  buysPartsBeforehand: false,
});

export const hallStatusOf = slice<Engineer, HallStatus>(noRestrictions);

/** Returns the warning that bars the engineer from new orders at present, or {}. */
export function warningOf(world: World, engineer: Engineer): Omit<ServiceWarning, "until"> {
  const { until, ...warning } = hallStatusOf(engineer).warning;
  return until && until <= world.now() ? {} : warning;
}

/** Stops fixed-price orders for some time, after the engineer refused an order that was assigned to them. */
export function pauseFixedPrice(world: World, engineer: Engineer, hours = 24) {
  hallStatusOf(engineer).pausedUntil = minutesAfter(world.now(), hours * 60);
}

/** Stops new orders until midnight, after the engineer gave up an accepted order. */
export function restToday(world: World, engineer: Engineer) {
  hallStatusOf(engineer).restsUntil = momentOf(daysAfter(dayText(world.now()), 1));
}

export const isResting = (world: World, engineer: Engineer) =>
  (hallStatusOf(engineer).restsUntil ?? 0) > world.now();

/** Returns the time until the engineer gets fixed-price orders again, such as "23小时5分钟"; undefined if they do now. */
export function pauseLeft(world: World, engineer: Engineer): string | undefined {
  const minutes = Math.ceil(
    ((hallStatusOf(engineer).pausedUntil?.getTime() ?? 0) - world.now().getTime()) / 60_000,
  );
  return minutes > 0 ? `${Math.floor(minutes / 60)}小时${minutes % 60}分钟` : undefined;
}
