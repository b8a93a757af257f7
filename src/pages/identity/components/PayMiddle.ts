/** What takes a payment on outside of the app, by the kind of client; nothing in the mini program. */
export function stepOf(
  client: string,
  hasAddress: boolean,
): "pay" | "openAddress" | "askForBrowser" | undefined {
  if (client === "app") return "pay";
  if (client === "normalBrowser") return hasAddress ? "openAddress" : "pay";
  // WeChat lets no other payment service in.
  return client === "wx" ? "askForBrowser" : undefined;
}
