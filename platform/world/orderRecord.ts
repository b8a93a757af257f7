import type { OrderCommon } from "@/apis/records/order";
import { CITY, type Order } from "./orders";

const STATIC = "/tvd/appnew/static/imgs";

export const productPicture = (order: Order, origin: string) =>
  order.hasPicture ? `${origin}${STATIC}/verificationCate${order.category}.svg` : undefined;

/** What every record of an order says, whoever sees it; `origin` is where its pictures are found. */
export const orderCommon = (order: Order, origin: string): OrderCommon => ({
  orderType: order.type,
  orderFlags: order.flags,
  partnerPromise: order.partnerPromise,
  activityTips: order.activityTips,
  address: `${CITY}${order.customer.district}${order.customer.street}`,
  customerExpectedTime: order.expectedTime,
  customerTitude: { lat: order.customer.lat, long: order.customer.long },
  productInfo: order.products.map((product) => ({ ...product, productImg: productPicture(order, origin) })),
  userPics: order.hasPicture
    ? ["example", "doorlockHintImage"].map((name) => `${origin}${STATIC}/${name}.svg`)
    : [],
});

/** What may be charged beyond the price, and the picture of the standard prices. */
export const FEE_RULES = {
  extraFeeDesc: "<p>超出免费服务范围的开孔、改线等费用，请在核销前向平台申请。</p>",
  extraFeePicName: "extraPriceStandard",
};
