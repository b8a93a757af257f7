import { get, post, postWithoutArgs } from "../endpoint";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

export interface MembershipCard {
  name: string;
  /** Its category. */
  value: NumberLike;
  price: NumberLike;
}

export const buyVipCardConfigApi = postWithoutArgs<{
  cardPriceConfig: ServerList<MembershipCard>;
  /** Of the wallet. */
  balance: NumberLike;
}>("/tvd/appauth/buyVipCardConfig");
export const buyVipCardWithBalanceApi = post<{ cardCategory: NumberLike }>(
  "/tvd/appauth/buyVipCardWithBalance",
);
export const buyVipCardWithWxpayApi = post<{ cardCategory: NumberLike }, { jsApiKey: string }>(
  "/tvd/appauth/buyVipCardWithWxpay",
);

/** `buyServiceVipCardApi` makes the payment's order text of the token. */
export const buyVipCardWithAlipayApi = post<{ cardCategory: NumberLike }, { alipayToken: string }>(
  "/tvd/appauth/buyVipCardWithAlipay",
);

// Paying with Alipay: the token of a purchase becomes the order text for the phone's payment call

export const buyServiceVipCardApi = get<{ alipayToken: string }, { url: string }>(
  "/tvd/alipay/buyServiceVipCard",
);
