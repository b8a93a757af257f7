import type { TaskStep } from "@/apis/catalogue/ownOrders";

interface StageTexts {
  /** The number by which the app knows the stage. */
  status: number;
  name: string;
  /** Key of the tab of order management that lists the order. */
  tab: string;
  /** The next step in the list of tasks; undefined if the engineer has nothing to do. */
  task?: TaskStep;
}

/** Stages of an order that an engineer has taken, in their usual order. */
export const STAGES = {
  dispatched: { status: 3, name: "待接单", tab: "toAccept", task: "toAppoint" },
  accepted: { status: 0, name: "待预约", tab: "toAppoint", task: "toAppoint" },
  suspended: { status: 10, name: "异常挂起", tab: "suspend", task: "toAppoint" },
  appointed: { status: 5, name: "待上门", tab: "toWriteOff", task: "toSignIn" },
  signedIn: { status: 5, name: "待核销", tab: "toWriteOff", task: "toWriteOff" },
  writtenOff: { status: 6, name: "待验收", tab: "hasWriteOff" },
  finished: { status: 1, name: "待结款", tab: "waitSettle" },
  paid: { status: 1, name: "已结款", tab: "paid" },
  cancelled: { status: 2, name: "已关闭", tab: "hasClosed" },
} satisfies Record<string, StageTexts>;

export type Stage = keyof typeof STAGES;

export const stageOf = (job: Job): StageTexts => STAGES[job.stage];

/** Periods for visits. The app sends the index. */
export const VISIT_PERIODS = [
  "08:00-10:00",
  "10:00-12:00",
  "12:00-14:00",
  "14:00-16:00",
  "16:00-18:00",
  "18:00-20:00",
];

export interface Visit {
  /** The day of the visit, such as "2024-05-20". */
  day: string;
  period: number;
}

export const visitText = ({ day, period }: Visit) => `${day} ${VISIT_PERIODS[period]}`;

/** An engineer's work on an order, from taking it to the payment. */
export interface Job {
  engineerId: number;
  /** Id of the team that has assigned the order and sees it. */
  teamId?: number;
  takenAt: Date;
  stage: Stage;
  /** What happened, oldest first. `late` marks overdue steps. */
  log: { at: Date; what: string; late: boolean }[];
  /** The engineer's calls to the customer. */
  calls: { at: Date; answered: boolean }[];
  visit?: Visit;
  visitChanges: number;
  /** The day on which a suspended order continues. */
  waitsUntil?: string;
  /** After this moment the next step is overdue. */
  dueAt?: Date;
  /** When the customer last asked for a faster visit. */
  urgedAt?: Date;
}

export const isOverdue = ({ dueAt }: Job, now: Date) => dueAt !== undefined && dueAt < now;
