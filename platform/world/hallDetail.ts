/*
 * Builds the detail page of one hall order by extending its hall card with distance, fee rules,
 * customer videos and the engineer's restrictions. Fields that depend on the order's kind are
 * spread in only for that kind, so a fixed-price order carries a payout and an order open to
 * offers carries a price range and the offers left. It only reads state.
 */
import type { HallOrderAnswer } from "@/apis/catalogue/hall";
import { mayOffer, offerOf, offersLeftToday } from "./bidding";
import { cardsLeft } from "./cards";
import { CATEGORIES, ORDER_TYPES } from "./configuration";
import { customerVideos } from "./customerVideos";
import type { Engineer } from "./engineers";
import { hallCard } from "./hall";
import { distanceBetween, isFree, type Order } from "./orders";
import { FEE_RULES } from "./orderRecord";
import { homeOf } from "./serviceProfile";
import { hallStatusOf } from "./hallStatus";
import type { World } from "./world";

/** Returns the details of an order in the hall. `origin` begins the addresses of its pictures. */
export function hallDetail(world: World, engineer: Engineer, order: Order, origin: string): HallOrderAnswer {
  const hallStatus = hallStatusOf(engineer);
  const card = hallCard(world, engineer, order, origin);
  const made = offerOf(order, engineer);
  // Later keys replace those of `card`, so spreads must stay below it. The suggested range is 20%
  // either side of the price, rounded to whole numbers: 99 gives 79 to 119.
  return {
    needTakeAcceptOrderExam: hallStatus.mustPassExam,
    orderCategoryContractServicePage: "contractService",
    showTmallNewCategoryFeeConfig: 1,
    orderDetail: {
      ...card,
      category: order.category,
      categoryStr: CATEGORIES[order.category],
      orderTypeStr: ORDER_TYPES[order.type],
      orderRemark: order.remark || "--",
      distance: distanceBetween(order.customer, homeOf(world, engineer)),
      ...FEE_RULES,
      userVideos: customerVideos(world, order, origin),

      ...(order.kind === "grab" && { fixedPayout: order.price }),
      ...(order.kind === "offer" && {
        minPayOut: Math.round(order.price * 0.8),
        maxPayOut: Math.round(order.price * 1.2),
        offerLimit: offersLeftToday(world, engineer),
        couponDetail: cardsLeft(world, engineer, "报价卡"),
        marchOfferLeftTime: card.activityofferLeftTime,
      }),
      ...(made && { amount: made.amount, canEditOffer: isFree(order) && mayOffer(made) }),

      needUpgradeDepositLevel: hallStatus.needsHigherDeposit,
      jzPartsBuyHint: hallStatus.buysPartsBeforehand,
    },
  };
}
