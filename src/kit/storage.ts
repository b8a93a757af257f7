/** Whole values by key, read and written at once. A value that cannot be read counts as absent. */
export const storage = {
  get<Value>(key: string): Value | "" {
    const text = localStorage.getItem(key);
    if (text === null) return "";
    try {
      return JSON.parse(text) as Value;
    } catch {
      return "";
    }
  },
  set(key: string, value: unknown) {
    if (value === undefined) localStorage.removeItem(key);
    else localStorage.setItem(key, JSON.stringify(value));
  },
  remove: (key: string) => localStorage.removeItem(key),
  clear: () => localStorage.clear(),
  keys: () => Object.keys(localStorage),
};
