import type { TaskStep } from "@/apis/catalogue/ownOrders";

interface StageTexts {
  /** As order records tell it. */
  status: number;
  name: string;
  /** The tab of order management that holds it. */
  tab: string;
  /** What the to-do list wants the engineer to do. */
  task?: TaskStep;
}

/** Where an order can stand while an engineer has it, in the order in which it goes well. */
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

/** By the keys that the app sends. */
export const VISIT_PERIODS = [
  "08:00-10:00",
  "10:00-12:00",
  "12:00-14:00",
  "14:00-16:00",
  "16:00-18:00",
  "18:00-20:00",
];

export interface Visit {
  /** "2024-05-20" */
  day: string;
  period: number;
}

export const visitText = ({ day, period }: Visit) => `${day} ${VISIT_PERIODS[period]}`;

/** An engineer's work on an order, from the moment it is his. */
export interface Job {
  engineerId: number;
  /** The colleague who gave it to this engineer; their team still sees it. */
  assignedBy?: number;
  takenAt: Date;
  stage: Stage;
  /** What happened, oldest first; a step can have come too late. */
  log: { at: Date; what: string; late: boolean }[];
  /** His calls to the customer. */
  calls: { at: Date; answered: boolean }[];
  visit?: Visit;
  visitChanges: number;
  /** The day on which a suspended order goes on. */
  waitsUntil?: string;
  /** After that the next step is overdue. */
  dueAt?: Date;
  /** The customer has asked after it. */
  urgedAt?: Date;
}

export const isOverdue = ({ dueAt }: Job, now: Date) => dueAt !== undefined && dueAt < now;
