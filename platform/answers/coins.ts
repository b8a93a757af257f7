/*
 * Answers the operations around coins: founding, joining and ranking groups, the history of coins,
 * and the shop where they are spent. Groups and coin totals come from one world module, goods and
 * purchases from another. Coins can go into a chosen good or into a draw, whose price is sent
 * along with the shop.
 */
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { coinHistory, coinsOf, foundTeam, joinTeam, ownGroup, rankedGroups } from "../world/coins";
import { coinShop, DRAW_PRICE, drawGood, exchangeGood, purchasesBy } from "../world/coinShop";
import { GRID, pictureOf } from "../world/prizes";

/**
 * The ranking is cut to the `length` that the app asks for: "3" gives the first three groups, and
 * a number above the total gives them all. In the shop, a good's `left` is sent as `leftCount`,
 * while goods of the draw show only a name and a picture.
 */
export default [
  answer(catalogue.getGroupInfoApi, ({ world, engineer }) => ownGroup(world, engineer)),
  answer(catalogue.groupRankingTaskApi, ({ world, engineer, body }) => ({
    rank: rankedGroups(world, engineer).slice(0, Number(body.length)),
    hasAttend: ownGroup(world, engineer).hasGroup,
  })),
  answer(catalogue.createGroupApi, ({ world, engineer, body }) => foundTeam(world, engineer, body.name)),
  answer(catalogue.joinGroupApi, ({ world, engineer, body }) => joinTeam(world, engineer, body.code)),
  answer(catalogue.coinHistoryApi, ({ world, engineer }) => coinHistory(world, engineer)),

  answer(catalogue.groupMallApi, ({ world, engineer, origin }) => ({
    coins: coinsOf(world, engineer),
    lotteryCoin: DRAW_PRICE,
    exchangeGoods: coinShop(world).goods.map((good) => ({
      name: good.name,
      price: good.price,
      leftCount: good.left,
      pic: pictureOf(world, origin, good),
    })),
    lotteryGoods: GRID.map((good) => ({ name: good.name, pic: pictureOf(world, origin, good) })),
  })),
  answer(catalogue.exchangeGoodApi, ({ world, engineer, body }) =>
    exchangeGood(world, engineer, body.goodName),
  ),
  answer(catalogue.lotteryGoodApi, ({ world, engineer }) => ({ goodName: drawGood(world, engineer) })),
  answer(catalogue.groupCoinConsumeRecordApi, ({ engineer, body }) => purchasesBy(engineer, body.type)),
];
