import { slice } from "./slice";
import type { World } from "./world";

export interface Report {
  at: string;
  content: unknown;
}

/** Reports that the app has sent, newest first, for people and tests to read. */
export interface Mailbox {
  errors: Report[];
  points: Report[];
  phones: Report[];
  pageAnalytics: Report[];
  requestAnalytics: Report[];
}

const KEPT = 500;

export const mailbox = slice<World, Mailbox>(() => ({
  errors: [],
  points: [],
  phones: [],
  pageAnalytics: [],
  requestAnalytics: [],
}));

export function takeReport(world: World, box: keyof Mailbox, content: unknown) {
  const boxes = mailbox(world);
  boxes[box] = [{ at: world.now().toISOString(), content }, ...boxes[box]].slice(0, KEPT);
}
