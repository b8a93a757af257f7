import { onScopeDispose, ref, watch } from "vue";
import { fileStore, isStorageFull, keptRecords, reportProgramError, storage } from "@/kit";
import { $store } from "@/store";
import { toast } from "@/common/utils/messages";
import { mergeEntry } from "./mergeEntries";

const HOUR_MS = 60 * 60 * 1000;
const DAY_MS = 24 * HOUR_MS;
/** How long drafts and unsent photos are stored. Personal papers are deleted after a day. */
const KEPT_MS = 60 * DAY_MS;

/**
 * Returns whether a draft contains the engineer's personal papers (its place begins with "personal/"). Such drafts
 * are deleted after a day and when the session ends.
 */
const isPersonal = (key: string) => /^[^/]*\/(draft\/)?personal\//.test(key);

/** The fields of a form as JSON; undefined for a field without a value. */
type Texts = Record<string, string | undefined>;

const valueOf = (text?: string): unknown => (text === undefined ? undefined : JSON.parse(text));

interface Draft {
  at: number;
  /** The fields that the engineer has changed: `from` is the servers' value at that time, `to` what was entered. */
  changes: Record<string, { from?: string; to?: string }>;
}

const engineer = () => $store.state.appCommonConfig.userInfo?.id;

/**
 * Returns the key prefix of the engineer's drafts and photos, so that others who sign in on this phone never see
 * them.
 */
export const engineerKeyPrefix = () => `${engineer()}/`;

const placeOfDraft = (key: string) => `${engineerKeyPrefix()}draft/${key}`;

let hasWarnedOfFullStorage = false;

/**
 * Reports a failure to store something. If the phone's storage is full, also warns the engineer, but only once:
 * they can continue, and the form can still be sent.
 */
export function warnIfStorageFull(failure: unknown) {
  reportProgramError(failure);
  if (!isStorageFull(failure) || hasWarnedOfFullStorage) return;
  hasWarnedOfFullStorage = true;
  toast("手机存储空间不足，填写的内容无法保留，请尽快提交");
}

/**
 * Returns whether a record may stay on the phone: it belongs to the current engineer, or nobody is signed in and it
 * is not personal.
 */
const mayStay = (key: string) => (engineer() ? key.startsWith(engineerKeyPrefix()) : !isPersonal(key));

const isOld = (key: string, at = 0) => at < Date.now() - (isPersonal(key) ? DAY_MS : KEPT_MS);
/** Returns when a file was stored, which is the first part of its name. */
const timeOfFile = (key: string) => Number(key.split("/").at(-1)?.split("-")[0]);
const timeOfDraft = async (key: string) => ((await keptRecords.get(key)) as Draft | undefined)?.at;

async function tidy() {
  // Earlier versions of the app kept drafts in `storage`: move them.
  for (const key of storage.keys().filter((one) => one.startsWith("draft/"))) {
    await keptRecords.put(key.replace(/^draft\/([^/]*)\//, "$1/draft/"), storage.get(key));
    storage.remove(key);
  }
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
  watch(engineer, tidyUp, { immediate: true });
  // Not only at the sign-in, because phones may keep the app open for days.
  setInterval(tidyUp, HOUR_MS);
}

interface Settings {
  /** For a form that starts with a record from the servers: returns whether the record is in the form. */
  isLoaded?: () => boolean;
  /** Fields that are never stored, such as codes and passwords. */
  secrets?: string[];
}

/** Deletes the drafts and unsent photos of the forms whose place `isForgotten` accepts. The forms must not be open. */
export async function forgetForms(isForgotten: (place: string) => boolean) {
  const prefix = engineerKeyPrefix();
  for (const store of [keptRecords, fileStore]) {
    for (const key of await store.keys()) {
      const place = key.slice(prefix.length).replace(/^draft\//, "");
      if (key.startsWith(prefix) && isForgotten(place)) await store.remove(key);
    }
  }
}

/**
 * Stores everything the engineer enters, so that an app restart or a lost connection loses nothing. Call `clear`
 * after a successful submit. `key` names the form and the order: "repair/QL2024...". When the form opens again, the
 * entries are merged with the servers' current values (see `mergeEntry`).
 */
export function useDraft(key: string, form: object, { isLoaded = () => true, secrets = [] }: Settings = {}) {
  const fields = form as Record<string, unknown>;
  const isRestored = ref(false);
  let resolveRestored = () => {};
  const restored = new Promise<void>((resolve) => (resolveRestored = resolve));
  let place = "";
  let known: Texts = {};
  let isClosed = false;
  onScopeDispose(() => {
    // Save now: the watcher below runs too late for changes that the page makes while it closes.
    void save();
    isClosed = true;
  }, true);

  const textsOf = (): Texts =>
    Object.fromEntries(
      Object.entries(form)
        .filter(([field]) => !secrets.includes(field))
        .map(([field, value]) => [field, JSON.stringify(value)]),
    );

  async function begin() {
    place = placeOfDraft(key);
    const draft = (await keptRecords.get(place).catch(reportProgramError)) as Draft | undefined;
    if (isClosed) return;
    known = textsOf();
    for (const [field, { from, to }] of Object.entries(draft?.changes ?? {})) {
      const merged = mergeEntry(valueOf(from), valueOf(to), valueOf(known[field]));
      if (merged === undefined) delete fields[field];
      else fields[field] = merged;
    }
    isRestored.value = true;
    resolveRestored();
    await save();
  }

  async function save() {
    if (!isRestored.value) return;
    const texts = textsOf();
    // Look at the earlier fields too: one that the engineer has removed counts as a change.
    const changes = Object.keys({ ...known, ...texts })
      .filter((field) => texts[field] !== known[field])
      .map((field) => [field, { from: known[field], to: texts[field] }]);
    const draft: Draft = { at: Date.now(), changes: Object.fromEntries(changes) };
    const isKept = changes.length > 0 && mayStay(place);
    await (isKept ? keptRecords.put(place, draft) : keptRecords.remove(place)).catch(warnIfStorageFull);
  }

  watch(
    () => isLoaded() && engineer(),
    (id) => id && !place && begin(),
    // "post" runs this after the page's own watchers, which may fill the form.
    { immediate: true, flush: "post" },
  );
  watch(form, save, { deep: true });

  return {
    /** Whether the stored entries are back in the form. */
    isRestored,
    /** Resolves when the stored entries are back in the form. */
    restored,
    save,
    clear() {
      known = textsOf();
      return save();
    },
  };
}
