import { goOtherPage } from "@/common/utils";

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

type PaymentPage = "payMiddle" | "payPartsMiddle";

/** The payment that a page of this app has just handed over. */
let handedOver = "";

/** Opens the page that continues an Alipay payment in a browser; it then begins at once. */
export function openPaymentPage(path: PaymentPage, query: Record<string, unknown>) {
  handedOver = String(query.price);
  goOtherPage({ path, query });
}

/** Whether the app itself has opened the payment page. A link can open it too, but must not pay without a tap. */
export function takeHandedOver(price: string): boolean {
  const isOurs = Boolean(handedOver) && handedOver === price;
  handedOver = "";
  return isOurs;
}
