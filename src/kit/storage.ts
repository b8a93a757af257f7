/** Values for which a full phone has no room; they last as long as the app runs. */
const overflow = new Map<string, string>();

function write(key: string, text: string) {
  overflow.delete(key);
  try {
    localStorage.setItem(key, text);
  } catch {
    overflow.set(key, text);
    // It would come back in the place of the new one.
    localStorage.removeItem(key);
  }
}

/** Calls `listener` when another browser tab has changed the value. */
export const onChangedByOtherTab = (key: string, listener: () => void) =>
  addEventListener("storage", (event) => {
    // `clear` reports no key.
    if (event.key === key || event.key === null) listener();
  });

/** Whole values by key, read and written at once. A value that cannot be read counts as absent. */
export const storage = {
  get<Value>(key: string): Value | "" {
    const text = overflow.get(key) ?? localStorage.getItem(key);
    if (text === null) return "";
    try {
      return JSON.parse(text) as Value;
    } catch {
      return "";
    }
  },
  /** Never stops the engineer's work: a full phone remembers the value until the app ends. */
  set(key: string, value: unknown) {
    if (value === undefined) storage.remove(key);
    else write(key, JSON.stringify(value));
  },
  remove(key: string) {
    overflow.delete(key);
    localStorage.removeItem(key);
  },
  clear() {
    overflow.clear();
    localStorage.clear();
  },
  keys: () => [...new Set([...Object.keys(localStorage), ...overflow.keys()])],
};
