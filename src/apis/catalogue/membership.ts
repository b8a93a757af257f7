import { get, post, postWithoutArgs } from "../endpoint";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

export interface MembershipCard {
  name: string;
  /** Category of the card, sent as `cardCategory` when it is bought. */
  value: NumberLike;
  price: NumberLike;
}

export const buyVipCardConfigApi = postWithoutArgs<{
  cardPriceConfig: ServerList<MembershipCard>;
  /** Balance of the wallet. */
  balance: NumberLike;
}>("/tvd/appauth/buyVipCardConfig", { needs: "cardPriceConfig" });
export const buyVipCardWithBalanceApi = post<{ cardCategory: NumberLike }>(
  "/tvd/appauth/buyVipCardWithBalance",
  { movesMoney: true },
);
export const buyVipCardWithWxpayApi = post<{ cardCategory: NumberLike }, { jsApiKey: string }>(
  "/tvd/appauth/buyVipCardWithWxpay",
);

/** Starts a purchase with Alipay. Pass the token to `buyServiceVipCardApi`. */
export const buyVipCardWithAlipayApi = post<{ cardCategory: NumberLike }, { alipayToken: string }>(
  "/tvd/appauth/buyVipCardWithAlipay",
);

/** Returns the order text with which the phone opens Alipay, for the token of a purchase. */
export const buyServiceVipCardApi = get<{ alipayToken: string }, { url: string }>(
  "/tvd/alipay/buyServiceVipCard",
);
