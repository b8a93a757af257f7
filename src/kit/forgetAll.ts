import { keptRecords } from "./database";
import { fileStore } from "./fileStore";
import { storage } from "./storage";

/** Leaves nothing on the phone of what anybody has entered or done here. */
export async function forgetAll() {
  storage.clear();
  sessionStorage.clear();
  for (const place of [keptRecords, fileStore]) {
    for (const key of await place.keys()) await place.remove(key);
  }
}
