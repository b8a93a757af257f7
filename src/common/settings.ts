import { reportProgramError, storage } from "@/kit";

/**
 * Loads settings of the servers that rarely change, such as the names of tabs. The last answer is stored on the phone and
 * returned at once; a newer one takes effect the next time. So a page can open although this request fails.
 */
export async function loadSettings<Value>(name: string, load: () => Promise<Value>): Promise<Value> {
  const place = `settings/${name}`;
  const stored = storage.get<Value>(place);
  const latest = load().then((value) => {
    storage.set(place, value);
    return value;
  });
  if (stored === "") return latest;
  latest.catch(reportProgramError);
  return stored;
}
