import { reportProgramError, storage } from "@/kit";

const placeOf = (name: string) => `settings/${name}`;

/** Returns whether there is no text, number or switch in a value, however deep. */
const holdsNothing = (value: unknown): boolean =>
  value == null || value === "" || (typeof value === "object" && Object.values(value).every(holdsNothing));

/**
 * Returns what `storeSettings` stored last. If settings come with figures, such as the names and counts of tabs,
 * store them without the figures and pass this to `useRecord(load, storedSettings(name))`, which shows them until the
 * servers answer.
 */
export const storedSettings = <Value>(name: string) => storage.get<Value>(placeOf(name)) || undefined;

/** Stores settings, but no empty ones: they would leave a page without tabs although the servers have some again. */
export function storeSettings(name: string, value: unknown) {
  if (!holdsNothing(value)) storage.set(placeOf(name), value);
}

/**
 * Loads settings of the servers that rarely change, such as the names of tabs. The last answer is stored on the phone and
 * returned at once; a newer one takes effect the next time. So a page can open although this request fails.
 */
export async function loadSettings<Value>(name: string, load: () => Promise<Value>): Promise<Value> {
  const stored = storedSettings<Value>(name);
  const latest = load().then((value) => {
    storeSettings(name, value);
    return value;
  });
  if (!stored) return latest;
  latest.catch(reportProgramError);
  return stored;
}
