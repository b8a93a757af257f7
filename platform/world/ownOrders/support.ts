// People who help engineers with an order.
import type { SupportContacts } from "@/apis/records/order";
import type { Order } from "../orders";

export const supportOf = ({ customer }: Order): SupportContacts => ({
  techSupports: [
    { name: "周工（技术支持）", mobile: "13900000011" },
    { name: "吴工（安装指导）", mobile: "13900000012" },
  ],
  customerServices: [
    { name: "小林", note: `${customer.district}区域客服`, mobile: "13900000021" },
    { name: "小许", note: "售后客服", mobile: "13900000022" },
  ],
});

/** Returns a number that connects two people without showing them each other's own. */
export const numberBetween = (caller: string, callee: string) => `171${caller.slice(-4)}${callee.slice(-4)}`;
