import { keptRecords } from "./database";
import { fileStore } from "./fileStore";
import { storage } from "./storage";

async function empty(place: Pick<typeof keptRecords, "keys" | "remove">) {
  for (const key of await place.keys()) await place.remove(key);
}

/** Deletes everything that engineers have entered or done on this phone. */
export async function forgetAll() {
  storage.clear();
  sessionStorage.clear();
  await Promise.all([empty(keptRecords), empty(fileStore)]);
}
