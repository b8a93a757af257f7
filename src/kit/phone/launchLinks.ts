const KEY = "phone.launchLink";

let link = takeFromAddress();
const listeners = new Set<() => void>();

/** The parameter is not the page's; left there, every reload would follow the link again. */
function takeFromAddress(): string {
  const address = new URL(window.location.href);
  const given = address.searchParams.get("launch");
  if (given === null) return "";
  address.searchParams.delete("launch");
  history.replaceState(history.state, "", address);
  return given;
}

/** The link that another app used to open or wake this one. */
export const launchLinks = {
  current: () => link || (localStorage.getItem(KEY) ?? ""),
  clear() {
    link = "";
    localStorage.removeItem(KEY);
  },
  arrive(arrived: string) {
    link = arrived;
    listeners.forEach((listener) => listener());
  },
  onArrival(listener: () => void) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};
