import { onScopeDispose, ref, watch } from "vue";
import { fileStore, isStorageFull, keptRecords, reportProgramError, storage } from "@/kit";
import { $store } from "@/store";
import { toast } from "@/common/utils/messages";
import { mergeEntry } from "./mergeEntries";

const HOUR_MS = 60 * 60 * 1000;
const DAY_MS = 24 * HOUR_MS;
/** Whoever has not come back to a form by then will not. */
const KEPT_MS = 60 * DAY_MS;

/** Forms whose place begins with "personal/" hold papers of the engineer's: they go after a day, and with his session. */
const isPersonal = (key: string) => /^[^/]*\/(draft\/)?personal\//.test(key);

/** JSON texts of a form's fields; none for a field without a value. */
type Texts = Record<string, string | undefined>;

const valueOf = (text?: string): unknown => (text === undefined ? undefined : JSON.parse(text));

interface Draft {
  at: number;
  /** The fields that the engineer has changed: `from` what the servers had, `to` what was entered. */
  changes: Record<string, { from?: string; to?: string }>;
}

const engineer = () => $store.state.appCommonConfig.userInfo?.id;

/** Where his entries and photos stand; nobody else who signs in on this phone sees any of them. */
export const placeOfEngineer = () => `${engineer()}/`;

const placeOfDraft = (key: string) => `${placeOfEngineer()}draft/${key}`;

let hasToldOfFullStorage = false;

/** Once is enough: he goes on working, and the form can still be sent. */
export function tellIfNotKept(failure: unknown) {
  reportProgramError(failure);
  if (!isStorageFull(failure) || hasToldOfFullStorage) return;
  hasToldOfFullStorage = true;
  toast("手机存储空间不足，填写的内容无法保留，请尽快提交");
}

/** After a sign-out he may well come back. */
const mayStay = (key: string) => (engineer() ? key.startsWith(placeOfEngineer()) : !isPersonal(key));

const isOld = (key: string, at = 0) => at < Date.now() - (isPersonal(key) ? DAY_MS : KEPT_MS);
/** The time is the first part of a kept file's name. */
const timeOfFile = (key: string) => Number(key.split("/").at(-1)?.split("-")[0]);
const timeOfDraft = async (key: string) => ((await keptRecords.get(key)) as Draft | undefined)?.at;

async function tidy() {
  // Drafts once stood among the small values.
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

/** What one engineer has entered, customers' data among it, does not stay for the next one on the phone. */
export function forgetFormsOfOthers() {
  const tidyUp = () => void tidy().catch(reportProgramError);
  watch(engineer, tidyUp, { immediate: true });
  // Phones keep an app open for days.
  setInterval(tidyUp, HOUR_MS);
}

interface Settings {
  /** For a form that begins with what the servers know: whether that stands in it. */
  isLoaded?: () => boolean;
  /** Fields that never stay on the phone, such as codes and passwords. */
  secrets?: string[];
}

/** Deletes what `useDraft` has stored for a form that no page shows. */
export const forgetDraft = (key: string) => keptRecords.remove(placeOfDraft(key));

/**
 * Stores what the engineer enters, at every change, until `clear` is called after a successful submit, so that an app
 * restart or a lost connection loses nothing. `key` names the form and the order: "repair/QL2024...". Entries are merged
 * with what the servers have when the form opens again: see `mergeEntry`.
 */
export function useDraft(key: string, form: object, { isLoaded = () => true, secrets = [] }: Settings = {}) {
  const fields = form as Record<string, unknown>;
  const isRestored = ref(false);
  let tellRestored = () => {};
  const restored = new Promise<void>((resolve) => (tellRestored = resolve));
  let place = "";
  let known: Texts = {};
  let isClosed = false;
  onScopeDispose(() => {
    // Its watcher comes too late for what the page has noted while it closed.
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
    tellRestored();
    await save();
  }

  async function save() {
    if (!isRestored.value) return;
    const texts = textsOf();
    // What he has taken out counts too.
    const changes = Object.keys({ ...known, ...texts })
      .filter((field) => texts[field] !== known[field])
      .map((field) => [field, { from: known[field], to: texts[field] }]);
    const draft: Draft = { at: Date.now(), changes: Object.fromEntries(changes) };
    const isKept = changes.length > 0 && mayStay(place);
    await (isKept ? keptRecords.put(place, draft) : keptRecords.remove(place)).catch(tellIfNotKept);
  }

  watch(
    () => isLoaded() && engineer(),
    (id) => id && !place && begin(),
    // The page may fill the form in a watcher of its own.
    { immediate: true, flush: "post" },
  );
  watch(form, save, { deep: true });

  return {
    /** What was kept stands in the form now. */
    isRestored,
    /** The same, to wait for. */
    restored,
    save,
    clear() {
      known = textsOf();
      return save();
    },
  };
}
