let link = takeFromAddress();
const listeners = new Set<() => void>();

/**
 * Returns the link in the parameter `launch`, and removes it from the address so that a reload does not open it again.
 */
function takeFromAddress(): string {
  const address = new URL(window.location.href);
  const given = address.searchParams.get("launch");
  if (given === null) return "";
  address.searchParams.delete("launch");
  history.replaceState(history.state, "", address);
  return given;
}

/** The link by which another app opened this one. */
export const launchLinks = {
  current: () => link,
  clear: () => void (link = ""),
  arrive(arrived: string) {
    link = arrived;
    listeners.forEach((listener) => listener());
  },
  onArrival(listener: () => void) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};
