/** What an engineer is likely to open next, the likeliest first. */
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
