/** What an engineer may put off: he is asked again after a while. */
import { $push } from "@/config/push";
import { storage } from "@/kit";
import { $store } from "@/store";

const HOUR = 60 * 60 * 1000;

/** By the storage key that holds when he was asked last, in milliseconds. */
const PAUSES = { checkNotificationRightDate: HOUR, checkSubscribeDate: 24 * HOUR };
type Reminder = keyof typeof PAUSES;

function isTimeFor(reminder: Reminder): boolean {
  const askedAt = storage.get<number>(reminder);
  return !askedAt || Date.now() - askedAt >= PAUSES[reminder];
}

/** Called when he sees it: found out alone, it has not been asked. */
export const noteAsked = (reminder: Reminder) => storage.set(reminder, Date.now());

export async function findNotificationHint() {
  if (!isTimeFor("checkNotificationRightDate")) return undefined;
  return $push.isNotificationEnabled().then(
    () => undefined,
    () => ({}),
  );
}

export async function findSubscribeHint() {
  const follows = await $store.dispatch("checkSubscribeTvd");
  return !follows && isTimeFor("checkSubscribeDate") ? {} : undefined;
}
