import { nextTick, onScopeDispose, ref, watch } from "vue";
import { fileStore, isStorageFull, keptRecords, reportProgramError } from "@/kit";
import { $store } from "@/store";
import { serverNow } from "@/common/utils/clock";
import { toast } from "@/common/utils/messages";
import { mergeEntry } from "./mergeEntries";

/**
 * Returns whether a draft contains the engineer's personal papers (its place begins with "personal/"). Such drafts
 * are deleted after a day and when the session ends.
 */
export const isPersonal = (key: string) => /^[^/]*\/(draft\/)?personal\//.test(key);

/** The fields of a form as JSON; undefined for a field without a value. */
export type Texts = Record<string, string | undefined>;

const valueOf = (text?: string): unknown => (text === undefined ? undefined : JSON.parse(text));

/** Returns the fields of `texts` that differ from `before`, also those that were removed. */
function changesIn(texts: Texts, before: Texts): Texts {
  const changed = Object.keys({ ...before, ...texts }).filter((field) => texts[field] !== before[field]);
  return Object.fromEntries(changed.map((field) => [field, texts[field]]));
}

/** All times are by the servers' clock, in ms. */
export interface Draft {
  /** When the draft was last changed. */
  at: number;
  /** The fields that the engineer has changed: `from` is the servers' value at that time, `to` what was entered. */
  changes: Record<string, { from?: string; to?: string }>;
}

export const engineerId = () => $store.state.appCommonConfig.userInfo?.id;

/**
 * Returns the key prefix of the engineer's drafts and photos, so that others who sign in on this phone never see
 * them.
 */
export const engineerKeyPrefix = () => `${engineerId()}/`;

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
export const mayStay = (key: string) =>
  engineerId() ? key.startsWith(engineerKeyPrefix()) : !isPersonal(key);

interface Settings {
  /** For a form that starts with a record from the servers: returns whether the record is in the form. */
  isLoaded?: () => boolean;
  /** Fields that are never stored, such as codes and passwords. */
  secrets?: string[];
  /**
   * Runs when the entries were submitted or dropped on another open page with the same draft. The form then stores and
   * shares nothing more: start its page again.
   */
  endedElsewhere?(): void;
}

/** An open form, as other open forms with the same draft see it. */
interface OpenForm {
  take(entries: Texts): void;
  end(): void;
}

/**
 * The open forms by the key of their draft. The same page can be open twice, because notifications open pages above the
 * current one. What the engineer enters in one of them appears in all, so none can overwrite it with older entries.
 */
const openForms = new Map<string, Set<OpenForm>>();

/** Deletes the draft and the unsent photos of a form that was submitted on another page. */
export async function forgetForm(place: string) {
  const draft = placeOfDraft(place);
  for (const form of openForms.get(draft) ?? []) form.end();
  for (const [store, start] of [
    [keptRecords, draft] as const,
    [fileStore, engineerKeyPrefix() + place] as const,
  ])
    for (const key of await store.keys()) if (`${key}/`.startsWith(`${start}/`)) await store.remove(key);
}

/**
 * Stores everything the engineer enters, so that an app restart or a lost connection loses nothing. Call `clear`
 * after a successful submit. `key` names the form and the order: "repair/QL2024...". When the form opens again, the
 * entries are merged with the servers' current values (see `mergeEntry`). Open forms with the same `key` share their
 * entries.
 */
export function useDraft(
  key: string,
  form: object,
  { isLoaded = () => true, secrets = [], endedElsewhere }: Settings = {},
) {
  const fields = form as Record<string, unknown>;
  const isRestored = ref(false);
  let resolveRestored = () => {};
  const restored = new Promise<void>((resolve) => (resolveRestored = resolve));
  let place = "";
  /** The fields without the engineer's entries. */
  let known: Texts = {};
  /** The fields as the other open forms know them. */
  let shared: Texts = {};
  let isClosed = false;
  let hasEnded = false;
  let isTaking = false;
  function leaveOthers() {
    openForms.get(place)?.delete(self);
    if (!openForms.get(place)?.size) openForms.delete(place);
  }
  onScopeDispose(() => {
    // Save now: the watcher below runs too late for changes that the page makes while it closes.
    void save();
    isClosed = true;
    leaveOthers();
  }, true);

  const textsOf = (): Texts =>
    Object.fromEntries(
      Object.entries(form)
        .filter(([field]) => !secrets.includes(field))
        .map(([field, value]) => [field, JSON.stringify(value)]),
    );

  function setField(field: string, value: unknown) {
    if (value === undefined) delete fields[field];
    else fields[field] = value;
  }

  const others = () => [...(openForms.get(place) ?? [])].filter((other) => other !== self);
  const self: OpenForm = {
    take(entries) {
      // What this page changes in response, such as a sum, stays here: the page with the entry does the same.
      isTaking = true;
      void nextTick(() => (isTaking = false));
      for (const [field, text] of Object.entries(entries)) setField(field, valueOf(text));
    },
    end() {
      known = shared = textsOf();
      if (!endedElsewhere) return;
      // Otherwise the old entries would be compared with those of a form that was opened since, and replace them.
      hasEnded = true;
      leaveOthers();
      endedElsewhere();
    },
  };

  function share(texts: Texts) {
    const entries = changesIn(texts, shared);
    shared = texts;
    if (!isTaking && Object.keys(entries).length) for (const other of others()) other.take(entries);
  }

  async function begin() {
    place = placeOfDraft(key);
    const draft = (await keptRecords.get(place).catch(reportProgramError)) as Draft | undefined;
    if (isClosed) return;
    known = textsOf();
    for (const [field, { from, to }] of Object.entries(draft?.changes ?? {}))
      setField(field, mergeEntry(valueOf(from), valueOf(to), valueOf(known[field])));
    shared = textsOf();
    openForms.set(place, (openForms.get(place) ?? new Set()).add(self));
    isRestored.value = true;
    resolveRestored();
    await save();
  }

  async function save() {
    if (!isRestored.value || hasEnded) return;
    const texts = textsOf();
    share(texts);
    const changes = Object.entries(changesIn(texts, known)).map(([field, to]) => [
      field,
      { from: known[field], to },
    ]);
    const isKept = changes.length > 0 && mayStay(place);
    const draft: Draft = { at: serverNow().getTime(), changes: Object.fromEntries(changes) };
    await (isKept ? keptRecords.put(place, draft) : keptRecords.remove(place)).catch(warnIfStorageFull);
  }

  watch(
    () => isLoaded() && engineerId(),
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
    textsOf,
    /** Returns whether the engineer has entered something else since `textsOf` returned `before`. */
    hasChangedSince(before: Texts) {
      const texts = textsOf();
      return Object.keys(changesIn(texts, known)).some((field) => texts[field] !== before[field]);
    },
    /** Returns whether the engineer has entered anything. */
    hasEntries: () => Object.keys(changesIn(textsOf(), known)).length > 0,
    isOpenElsewhere: () => others().length > 0,
    /** Ends the form as if it had been submitted on another page. */
    end: () => self.end(),
    clear() {
      known = textsOf();
      const cleared = save();
      for (const other of others()) other.end();
      return cleared;
    },
  };
}
