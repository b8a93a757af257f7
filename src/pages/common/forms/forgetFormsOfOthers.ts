import { watch } from "vue";
import { isClockSet, isLongerAgo } from "@/common/utils/clock";
import { fileStore, keptRecords, reportProgramError } from "@/kit";
import { engineerId, isPersonal, mayStay, type Draft } from "./draft";

const HOUR_MS = 60 * 60 * 1000;
const DAY_MS = 24 * HOUR_MS;
/** How long drafts and unsent photos are stored. Personal papers are deleted after a day. */
const KEPT_MS = 60 * DAY_MS;

const isOld = (key: string, at = 0) => isLongerAgo(isPersonal(key) ? DAY_MS : KEPT_MS, at);
/** Returns when a file was stored, which is the first part of its name. */
const timeOfFile = (key: string) => Number(key.split("/").at(-1)?.split("-")[0]);
const timeOfDraft = async (key: string) => ((await keptRecords.get(key)) as Draft | undefined)?.at;

async function tidy() {
  for (const key of await keptRecords.keys()) {
    const isDraft = key.includes("/draft/");
    if (!mayStay(key) || (isDraft && isOld(key, await timeOfDraft(key)))) await keptRecords.remove(key);
  }
  for (const key of await fileStore.keys()) {
    if (!mayStay(key) || isOld(key, timeOfFile(key))) await fileStore.remove(key);
  }
}

/**
 * Deletes drafts and photos of other engineers, which contain customers' data, and those that are too old. Call it
 * once when the app starts: it repeats this at each sign-in and sign-out, and every hour.
 */
export function forgetFormsOfOthers() {
  const tidyUp = () => void tidy().catch(reportProgramError);
  watch([engineerId, isClockSet], tidyUp, { immediate: true });
  // Not only at the sign-in, because phones may keep the app open for days.
  setInterval(tidyUp, HOUR_MS);
}
