import type { CreditScoreHint } from "@/apis/catalogue/creditScore";
import type { Engineer } from "./engineers";
import { slice } from "./slice";
import { dayText, daysAfter, minutesAfter, momentOf } from "./times";
import type { World } from "./world";

/** Bars him from new orders. With an id he may appeal, else an exam or the end of its time lifts it. */
interface ServiceWarning {
  /** HTML; without it there is no warning. */
  desc?: string;
  needExam?: number;
  warningId?: number;
  /** "2024-05-20 09:30:00" */
  endTime?: string;
  /** When it ends by itself. */
  until?: Date;
}

/** How an engineer stands with the order hall, beside his limits. */
interface HallStanding {
  warning: ServiceWarning;
  creditHint: CreditScoreHint;
  /** He refused an order that was his, and gets no fixed-price ones until then. */
  pausedUntil?: Date;
  /** He gave an order up, and takes no other one until then. */
  restsUntil?: Date;
  offersPerDay: number;
  /** What his next order asks of him first. */
  mustPassExam: boolean;
  needsHigherDeposit: boolean;
  buysPartsBeforehand: boolean;
}

export const goodStanding = (): HallStanding => ({
  warning: {},
  creditHint: {},
  pausedUntil: undefined,
  restsUntil: undefined,
  offersPerDay: 20,
  mustPassExam: false,
  needsHigherDeposit: false,
  buysPartsBeforehand: false,
});

export const hallStatusOf = slice<Engineer, HallStanding>(goodStanding);

/** What bars an engineer from new orders at present. */
export function warningOf(world: World, engineer: Engineer): Omit<ServiceWarning, "until"> {
  const { until, ...warning } = hallStatusOf(engineer).warning;
  return until && until <= world.now() ? {} : warning;
}

/** What follows when an engineer refuses an order that was dispatched to him. */
export function pauseFixedPrice(world: World, engineer: Engineer, hours = 24) {
  hallStatusOf(engineer).pausedUntil = minutesAfter(world.now(), hours * 60);
}

/** What follows when he gives up an order that he had accepted. */
export function restToday(world: World, engineer: Engineer) {
  hallStatusOf(engineer).restsUntil = momentOf(daysAfter(dayText(world.now()), 1));
}

export const isResting = (world: World, engineer: Engineer) =>
  (hallStatusOf(engineer).restsUntil ?? 0) > world.now();

/** "23小时5分钟" until he gets fixed-price orders again; nothing when he does. */
export function pauseLeft(world: World, engineer: Engineer): string | undefined {
  const minutes = Math.ceil(
    ((hallStatusOf(engineer).pausedUntil?.getTime() ?? 0) - world.now().getTime()) / 60_000,
  );
  return minutes > 0 ? `${Math.floor(minutes / 60)}小时${minutes % 60}分钟` : undefined;
}
