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
