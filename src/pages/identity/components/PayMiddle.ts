import { reactive } from "vue";
import type { NumberLike } from "@/apis/types";
import { goOtherPage } from "@/common/utils";
import { isLongerAgo, serverNow } from "@/common/utils/clock";
import { useDraft } from "@/pages/common/forms/draft";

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

const DAY_MS = 24 * 60 * 60 * 1000;

/**
 * Returns a function that finds what the engineer has paid for outside the app since the payment was begun, so that it
 * is not charged again. Call it before each order. `isNew`: the app has opened the page for a new payment, and has just
 * checked the earlier ones.
 */
export function useOutsidePayment<Bought extends { id: NumberLike }>(
  place: PaymentPage,
  loadBought: () => Promise<Bought[]>,
) {
  /** Ids of everything bought before the payment. Stored, because browsers may close this page during the payment. */
  const before = reactive<{ trades?: NumberLike[]; at?: number }>({});
  const kept = useDraft(`payment/${place}`, before);

  return async (isNew: boolean): Promise<Bought | undefined> => {
    await kept.restored;
    const bought = await loadBought();
    const { trades, at = 0 } = before;
    const known = !isNew && !isLongerAgo(DAY_MS, at) ? trades?.map(String) : undefined;
    const paid = known && bought.find(({ id }) => !known.includes(String(id)));
    // Keep the first ids: each order can be paid late, not only the last one.
    if (paid) before.trades = undefined;
    else if (!known) Object.assign(before, { trades: bought.map(({ id }) => id), at: serverNow().getTime() });
    await kept.save();
    return paid;
  };
}
