// Finds reminders that the engineer can postpone. They are shown again after a while.
import { $push } from "@/config/push";
import { storage } from "@/kit";
import { $store } from "@/store";

const HOUR = 60 * 60 * 1000;

/** Time between two reminders, by the storage key that contains the time of the last one. */
const INTERVALS = { checkNotificationRightDate: HOUR, checkSubscribeDate: 24 * HOUR };
type Reminder = keyof typeof INTERVALS;

function isDue(reminder: Reminder): boolean {
  const askedAt = storage.get<number>(reminder);
  // `Math.abs`, because `askedAt` is in the future if the phone's clock has been set back since.
  return !askedAt || Math.abs(Date.now() - askedAt) >= INTERVALS[reminder];
}

/** Stores the time of a reminder. Call it when the dialog opens, as a reminder that was found may never be shown. */
export const storeReminderTime = (reminder: Reminder) => storage.set(reminder, Date.now());

export async function findNotificationHint() {
  if (!isDue("checkNotificationRightDate")) return undefined;
  return $push.isNotificationEnabled().then(
    () => undefined,
    () => ({}),
  );
}

export async function findSubscribeHint() {
  const follows = await $store.dispatch("checkSubscribeTvd");
  return !follows && isDue("checkSubscribeDate") ? {} : undefined;
}
