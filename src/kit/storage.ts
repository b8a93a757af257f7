/** Values that could not be stored, because the phone is full. They are kept until the app closes. */
const overflow = new Map<string, string>();

function write(key: string, text: string) {
  overflow.delete(key);
  try {
    localStorage.setItem(key, text);
  } catch {
    // The older value stays on the phone: after a restart it is better than none.
    overflow.set(key, text);
  }
}

/** Calls `listener` when another browser tab has changed the value of `key`. */
export const onChangedByOtherTab = (key: string, listener: () => void) =>
  addEventListener("storage", (event) => {
    // The key is null if the other tab has called `clear`.
    if (event.key === key || event.key === null) listener();
  });

/** Stores small values by key, synchronously. A missing or unreadable value is "". */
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
  /**
   * Stores a value, or removes the key if the value is undefined. Never throws: on a full phone the value is kept until
   * the app closes.
   */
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
