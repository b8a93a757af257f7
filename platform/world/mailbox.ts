import type { World } from "./world";

export interface Report {
  at: string;
  content: unknown;
}

/** What the app has reported, newest first, kept so that people and tests can look at it. */
export interface Mailbox {
  errors: Report[];
  points: Report[];
  phones: Report[];
  pageAnalytics: Report[];
  requestAnalytics: Report[];
}

const KEPT = 500;

export const createMailbox = (): Mailbox => ({
  errors: [],
  points: [],
  phones: [],
  pageAnalytics: [],
  requestAnalytics: [],
});

export function takeReport(world: World, box: keyof Mailbox, content: unknown) {
  world.mailbox[box] = [{ at: world.now().toISOString(), content }, ...world.mailbox[box]].slice(0, KEPT);
}
