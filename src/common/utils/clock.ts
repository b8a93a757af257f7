import { storage } from "@/kit/storage";

// Stored, so that the first page after a restart shows the right day. Another engineer on this phone needs it too:
// keys that begin with "phone." stay when the engineer changes.
const STORAGE_KEY = "phone.clockBehind";

/** By how many milliseconds the phone's clock is behind that of the servers. */
let behind = Number(storage.get(STORAGE_KEY)) || 0;

/** The servers' time at a moment that was noted with `Date.now()`. */
export const serverTimeAt = (phoneTime: number) => new Date(phoneTime + behind);

/** The current time of the servers: the clock of a phone can be wrong by a whole day. */
export const serverNow = () => serverTimeAt(Date.now());

/** Takes the headers of an answer; a server of another origin has to allow reading its `date`. */
export function setClock({ date = "" }: Record<string, string> = {}) {
  const moment = Date.parse(date);
  if (!moment) return;
  behind = moment - Date.now();
  storage.set(STORAGE_KEY, behind);
}
