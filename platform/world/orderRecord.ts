import type { OrderCommon } from "@/apis/records/order";
import { addressOf, type Order } from "./orders";
import { appPicture } from "./pictures";

export const productPicture = (order: Order, origin: string) =>
  order.hasPicture ? appPicture(`verificationCate${order.category}.svg`, origin) : undefined;

/** Returns the fields that all records of an order share. `origin` begins the addresses of its pictures. */
export const orderCommon = (order: Order, origin: string): OrderCommon => ({
  orderType: order.type,
  orderFlags: order.flags,
  partnerPromise: order.partnerPromise,
  activityTips: order.activityTips,
  address: addressOf(order.customer),
  customerExpectedTime: order.expectedTime,
  customerTitude: { lat: order.customer.lat, long: order.customer.long },
  productInfo: order.products.map((product) => ({ ...product, productImg: productPicture(order, origin) })),
  userPics: order.hasPicture
    ? ["example", "doorlockHintImage"].map((name) => appPicture(`${name}.svg`, origin))
    : [],
});

/** Rules for extra charges, and the picture with the standard prices. */
export const FEE_RULES = {
  extraFeeDesc: "<p>超出免费服务范围的开孔、改线等费用，请在核销前向平台申请。</p>",
  extraFeePicName: "extraPriceStandard",
};
