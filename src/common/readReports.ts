import { $apis } from "@/apis";
import { onReconnect } from "@/apis/connection";
import { LOGIN_EXPIRED } from "@/apis/errorCodes";
import { wasRefused } from "@/apis/failureText";
import type { ApiResponse } from "@/apis/types";
import { events, storage } from "@/kit";

/**
 * Storage key for the ids of courses that were read, but of which the servers do not know yet. Exams wait for these
 * reports.
 */
const KEY = "unreportedCourses";
const RETRY_MS = 30_000;

const unreported = () => storage.get<string[]>(KEY) || [];
const store = (ids: string[]) => (ids.length ? storage.set(KEY, ids) : storage.remove(KEY));

/** Why the servers have refused a report, by the id of its course. */
const refusals = new Map<string, unknown>();

/** Whether the engineer has read this course but the servers do not know of it yet. */
export const isReadUnreported = (id: string) => unreported().includes(id);

/** Reports all stored courses to the servers. Resolves with whether none is left. */
export async function sendReadReports(): Promise<boolean> {
  for (const id of unreported()) {
    try {
      await $apis.courseReadApi({ id });
    } catch (failure) {
      if (!wasRefused(failure)) return false;
      // The engineer must sign in first. After other refusals the course is dropped, because it no longer exists.
      if ((failure as ApiResponse).errorCode === LOGIN_EXPIRED) throw failure;
      refusals.set(id, failure);
    }
    store(unreported().filter((stored) => stored !== id));
  }
  return true;
}

/**
 * Reports that a course was read. Resolves once the servers know, however long there is no connection, and rejects if
 * they refuse. Pages with courses are then notified, because the engineer may have returned to them before.
 */
export async function reportRead(id: string): Promise<void> {
  refusals.delete(id);
  store([...new Set([...unreported(), id])]);
  while (!(await sendReadReports())) await waitForRetry();
  events.emit("courseReported");
  if (refusals.has(id)) throw refusals.get(id);
}

/** Waits until the connection returns, but not longer than 30 seconds: the servers may have caused the failure. */
function waitForRetry(): Promise<void> {
  return new Promise((goOn) => {
    const stopListening = onReconnect(end);
    const timer = setTimeout(end, RETRY_MS);
    function end() {
      stopListening();
      clearTimeout(timer);
      goOn();
    }
  });
}
