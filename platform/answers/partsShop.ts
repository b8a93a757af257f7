import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { alipayOrder } from "../world/money/payments";
import { walletOf } from "../world/money/wallet";
import {
  buyPartsFromWallet,
  orderParts,
  purchaseNamed,
  purchaseRecord,
  purchasesOf,
  shelf,
  SHELVES,
} from "../world/partsShop";

export default [
  answer(catalogue.partsMallSideBarApi, () => SHELVES),
  answer(catalogue.getPartsMallDetailApi, ({ world, origin, body }) =>
    shelf(world, origin, body.type, body.sideType),
  ),
  answer(catalogue.buyPartsConfigApi, ({ world, engineer }) => ({
    balance: walletOf(world, engineer).enableBalance,
  })),
  answer(catalogue.buyPartsByBalanceApi, ({ world, engineer, body }) =>
    buyPartsFromWallet(world, engineer, body),
  ),
  answer(catalogue.wxPayPartsApi, ({ world, engineer, body }) => {
    const { tradeNo, key: jsApiKey } = orderParts(world, engineer, body);
    return { tradeNo, jsApiKey };
  }),
  answer(catalogue.alipayPartsPostApi, ({ world, engineer, body }) => {
    const { tradeNo, key: alipayToken } = orderParts(world, engineer, body);
    return { tradeNo, alipayToken };
  }),
  answer(catalogue.alipayPartsGetApi, ({ world, body }) => ({ url: alipayOrder(world, body.alipayToken) })),
  answer(catalogue.getBuyRecordIdApi, ({ engineer, body }) => ({
    id: purchasesOf(engineer).find(({ tradeNo }) => tradeNo === body.tradeNo)?.id,
  })),
  answer(catalogue.partBuyRecordsApi, ({ world, origin, engineer }) =>
    purchasesOf(engineer).map((purchase) => purchaseRecord(world, origin, purchase)),
  ),
  answer(catalogue.partBuyRecordDetailApi, ({ world, origin, engineer, body }) =>
    purchaseRecord(world, origin, purchaseNamed(engineer, body.id)),
  ),
];
