import { $mAssetsPath } from "@/config/assets.config";
import { categoryIconNameMap } from "@/config/map";

/** Pages that the engineer is likely to open next, the likeliest first. */
export const likelyPages = [
  "pages/order/task",
  "pages/order/offerOrderDetail",
  "pages/order/orderOfferPage",
  "pages/order/todoList",
  "pages/order/orderDetail",
  "pages/tabBar/order/order",
  "pages/tabBar/message/myMessage",
  "pages/tabBar/user/user",
];

/** Pictures on the first cards of the order hall. Loading them only there would delay the cards by some frames. */
export const likelyPictures = [
  $mAssetsPath.gps4Png,
  $mAssetsPath.time2Png,
  $mAssetsPath.asAppointTipPng,
  $mAssetsPath.noAsAppointTipPng,
  $mAssetsPath.spring2026CardTopPng,
  $mAssetsPath.spring2026CardBgPng,
  ...Object.values(categoryIconNameMap),
];
