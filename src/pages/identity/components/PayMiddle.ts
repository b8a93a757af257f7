import { goOtherPage } from "@/common/utils";

/**
 * Returns how an Alipay payment continues, by the kind of client. `hasAddress`: the payment was already created.
 * Undefined for mini programs, which can't continue.
 */
export function stepOf(
  client: string,
  hasAddress: boolean,
): "pay" | "openAddress" | "askForBrowser" | undefined {
  if (client === "app") return "pay";
  if (client === "normalBrowser") return hasAddress ? "openAddress" : "pay";
  // WeChat blocks other payment services, so the page must be opened in a browser.
  return client === "wx" ? "askForBrowser" : undefined;
}

type PaymentPage = "payMiddle" | "payPartsMiddle";

/** Price of the payment for which the app has just opened the payment page; empty if there is none. */
let handedOver = "";

/** Opens the page that continues an Alipay payment in a browser. The payment then starts without another tap. */
export function openPaymentPage(path: PaymentPage, query: Record<string, unknown>) {
  handedOver = String(query.price);
  goOtherPage({ path, query });
}

/** Returns whether the app itself opened the payment page. Links can open it too, but must not pay without a tap. */
export function takeHandedOver(price: string): boolean {
  const isOurs = Boolean(handedOver) && handedOver === price;
  handedOver = "";
  return isOurs;
}
