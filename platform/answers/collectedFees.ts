// Fees that engineers may collect from customers of two marketplaces.
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { ownOrder } from "../world/ownOrders/moves";

/**
 * Grouped under category headings, with amounts kept as text such as "39.9". Both marketplaces
 * receive this same object.
 */
const PRICES = {
  config: {
    拆除服务: [
      { name: "拆旧锁", price: "25", unit: "把" },
      { name: "拆旧灯具", price: "15", unit: "盏" },
    ],
    改装服务: [
      { name: "门体开孔", price: "80", unit: "处" },
      { name: "加装扣盒", price: "39.9", unit: "个" },
    ],
    其他: [{ name: "搬运上楼", price: "", unit: "层" }],
  },
};

/**
 * Builds one answer for each of the two calls, so both run the same handler.
 */
export default [catalogue.getPddAdditionalFeesConfigApi, catalogue.getDyAdditionalFeesConfigApi].map(
  (prices) =>
    answer(prices, ({ world, engineer, body }) => {
      // The returned order is not used; an error thrown here stops the prices from being returned.
      ownOrder(world, engineer, body.orderNo);
      return PRICES;
    }),
);
