import { watch } from "vue";
import { isSecretKey } from "@/common/secretKeys";
import { storage } from "@/kit";
import { $store } from "@/store";

const PLACE = "draft/";
const MOST_KEPT = 30;

/** JSON texts of a form's fields; none for a field without a value. */
type Texts = Record<string, string | undefined>;

interface Draft {
  at: number;
  /** What the engineer has changed: what stood there before, and his own. */
  changes: Record<string, { from?: string; to?: string }>;
}

const engineer = () => $store.state.appCommonConfig.userInfo?.id;

const textOf = (value: unknown): string | undefined =>
  JSON.stringify(value, (key, part) => (isSecretKey(key) ? undefined : part));

const textsOf = (form: object): Texts =>
  Object.fromEntries(
    Object.entries(form)
      .filter(([field]) => !isSecretKey(field))
      .map(([field, value]) => [field, textOf(value)]),
  );

const keptDrafts = () => storage.keys().filter((key) => key.startsWith(PLACE));

function dropOldest() {
  const places = keptDrafts();
  if (places.length <= MOST_KEPT) return;
  const ages = places.map((place) => ({ place, at: (storage.get<Draft>(place) || undefined)?.at ?? 0 }));
  const [oldest] = ages.sort((one, other) => one.at - other.at);
  if (oldest) storage.remove(oldest.place);
}

/** What one engineer has typed, customers' data among it, does not stay for the next one on the phone. */
export function forgetDraftsOfOthers() {
  watch(
    engineer,
    (id) => {
      // After a sign-out he may well come back.
      if (!id) return;
      for (const place of keptDrafts()) if (!place.startsWith(`${PLACE}${id}/`)) storage.remove(place);
    },
    { immediate: true },
  );
}

/**
 * Keeps what the engineer enters, at every change, until `clear` is called after a successful submit; a killed app, a
 * lost line or a call takes nothing from him. `key` names the form and the order: "repair/QL2024...".
 *
 * A form that begins with what the servers know tells with `isLoaded` when that stands in it. A field that has changed
 * there since then keeps the servers' value. Fields with names of secrets are never kept.
 */
export function useDraft(key: string, form: object, isLoaded = () => true) {
  const fields = form as Record<string, unknown>;
  let place = "";
  let known: Texts = {};

  function begin(id: unknown) {
    place = `${PLACE}${id}/${key}`;
    known = textsOf(form);
    const { changes = {} } = storage.get<Draft>(place) || {};
    for (const [field, { from, to }] of Object.entries(changes)) {
      if (known[field] !== from) continue;
      if (to === undefined) delete fields[field];
      else fields[field] = JSON.parse(to);
    }
    save();
  }

  function save() {
    if (!place) return;
    const texts = textsOf(form);
    // What he has taken out counts too.
    const changes = Object.keys({ ...known, ...texts })
      .filter((field) => texts[field] !== known[field])
      .map((field) => [field, { from: known[field], to: texts[field] }]);
    if (!changes.length) return storage.remove(place);
    try {
      storage.set(place, { at: Date.now(), changes: Object.fromEntries(changes) } satisfies Draft);
    } catch {
      // A full storage must not stop the engineer's work.
    }
    dropOldest();
  }

  watch(
    () => isLoaded() && engineer(),
    (id) => id && !place && begin(id),
    // The page may fill the form in a watcher of its own.
    { immediate: true, flush: "post" },
  );
  watch(form, save, { deep: true });

  function clear() {
    known = textsOf(form);
    if (place) storage.remove(place);
  }
  return { clear };
}
