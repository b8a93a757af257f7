import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { cardsBy } from "../world/cards";
import { MEMBERSHIPS, orderMembership, payMembershipFromWallet } from "../world/money/membership";
import { alipayOrder } from "../world/money/payments";
import { walletOf } from "../world/money/wallet";

export default [
  answer(catalogue.buyVipCardConfigApi, ({ world, engineer }) => ({
    cardPriceConfig: MEMBERSHIPS.map(({ name, value, price }) => ({ name, value, price })),
    balance: walletOf(world, engineer).enableBalance,
  })),
  answer(catalogue.buyVipCardWithBalanceApi, ({ world, engineer, body }) =>
    payMembershipFromWallet(world, engineer, body.cardCategory),
  ),
  answer(catalogue.buyVipCardWithWxpayApi, ({ world, engineer, body }) => ({
    jsApiKey: orderMembership(world, engineer, body.cardCategory),
  })),
  answer(catalogue.buyVipCardWithAlipayApi, ({ world, engineer, body }) => ({
    alipayToken: orderMembership(world, engineer, body.cardCategory),
  })),
  answer(catalogue.buyServiceVipCardApi, ({ world, body }) => ({
    url: alipayOrder(world, body.alipayToken),
  })),

  answer(catalogue.couponDetailApi, ({ world, engineer, body }) =>
    cardsBy(world, engineer, Number(body.type), "held"),
  ),
  answer(catalogue.couponListApi, ({ world, engineer, body }) =>
    cardsBy(world, engineer, Number(body.type), body.subType),
  ),
];
