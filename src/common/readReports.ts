import { $apis } from "@/apis";
import { LOGIN_EXPIRED } from "@/apis/errorCodes";
import { wasRefused } from "@/apis/failureText";
import type { ApiResponse } from "@/apis/types";
import { phone, storage } from "@/kit";

/** Courses that were read while the servers could not be told; exams wait for them. */
const KEY = "unreportedCourses";
const RETRY_MS = 30_000;

const unreported = () => storage.get<string[]>(KEY) || [];
const keep = (ids: string[]) => (ids.length ? storage.set(KEY, ids) : storage.remove(KEY));

/** It was read, perhaps before the app ended, and the servers do not know. */
export const isReadUnreported = (id: string) => unreported().includes(id);

/** Tells the servers of all of them; resolves with whether none is left. */
export async function sendReadReports(): Promise<boolean> {
  for (const id of unreported()) {
    try {
      await $apis.courseReadApi({ id });
    } catch (failure) {
      if (!wasRefused(failure)) return false;
      // He has to sign in first. Whatever else they refuse is a course that they no longer have.
      if ((failure as ApiResponse).errorCode === LOGIN_EXPIRED) throw failure;
    }
    keep(unreported().filter((one) => one !== id));
  }
  return true;
}

/** Resolves once the servers know that this course was read, however long the line is gone. */
export async function reportRead(id: string): Promise<void> {
  keep([...new Set([...unreported(), id])]);
  while (!(await sendReadReports())) await nextChance();
}

/** When there is a line again, or after a while: it may be the servers that are in trouble. */
function nextChance(): Promise<void> {
  return new Promise((goOn) => {
    const stopListening = phone.network.onChange(({ isConnected }) => isConnected && end());
    const timer = setTimeout(end, RETRY_MS);
    function end() {
      stopListening();
      clearTimeout(timer);
      goOn();
    }
  });
}
