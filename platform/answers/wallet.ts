import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { returnFacts, returnsIn } from "../world/ownOrders/partsReturn";
import { earnsCard } from "../world/money/deposits";
import { walletOf, walletSettings } from "../world/money/wallet";

export default [
  answer(catalogue.myAccount, ({ world, engineer }) => walletOf(world, engineer)),
  answer(catalogue.myWalletDetailApi, ({ world, engineer }) => ({
    toReturnOverSevenDayFlag: returnsIn(world, engineer, "toReturn").some(
      (order) => returnFacts(world, order).notReturnOverSeven,
    ),
    vipCardNotifyFlag: earnsCard(engineer),
  })),
  answer(catalogue.changeWalletVisibilityApi, ({ engineer, body }) => {
    walletSettings(engineer).hideWallet = Number(body.hideWallet) ? 1 : 0;
  }),
];
