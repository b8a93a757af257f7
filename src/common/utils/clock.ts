import { ref } from "vue";
import { storage } from "@/kit/storage";

// Storage key for `behind`, so that the first page after a restart shows the right day. It also applies to the next
// engineer on this phone: keys that begin with "phone." are not deleted when the engineer changes.
const STORAGE_KEY = "phone.clockBehind";

/** Whether the servers have answered since the app started. Before that, the clock may be wrong by months. */
export const isClockSet = ref(false);

/** By how many milliseconds the phone's clock is behind that of the servers. */
let behind = Number(storage.get(STORAGE_KEY)) || 0;

/** Returns the current time of the servers: the clock of a phone can be wrong by a whole day. */
export const serverNow = () => new Date(Date.now() + behind);

/**
 * Returns whether a time (in ms, by the servers' clock) is longer ago than `duration`. Use this before you delete stored
 * data because of its age: the result is false as long as the clock may be wrong.
 */
export const isLongerAgo = (duration: number, time: number) =>
  isClockSet.value && time < serverNow().getTime() - duration;

/** Sets the clock by the headers of an answer. A server of another origin has to allow reading its `date`. */
export function setClock({ date = "" }: Record<string, string> = {}) {
  isClockSet.value = true;
  const moment = Date.parse(date);
  if (!moment) return;
  behind = moment - Date.now();
  storage.set(STORAGE_KEY, behind);
}
